/** The native component that the package's `Picker` renders on iOS. */
declare module '@react-native-picker/picker/js/RNCPickerNativeComponent' {
  import type { ComponentType } from 'react';
  import type { NativeSyntheticEvent, ViewProps } from 'react-native';

  interface Props extends ViewProps {
    items: readonly { label: string }[];
    selectedIndex: number;
    numberOfLines: number;
    /** Called when the wheel has stopped. */
    onChange: (event: NativeSyntheticEvent<{ newIndex: number }>) => void;
  }
  const NativeWheel: ComponentType<Props>;
  export default NativeWheel;
}

/** What the package's `Picker` draws on an iPhone. */
declare module '@react-native-picker/picker/js/RNCPickerNativeComponent' {
  import type { ComponentType } from 'react';
  import type { NativeSyntheticEvent, ViewProps } from 'react-native';

  interface Props extends ViewProps {
    items: readonly { label: string }[];
    selectedIndex: number;
    numberOfLines: number;
    /** The wheel has come to rest. */
    onChange: (event: NativeSyntheticEvent<{ newIndex: number }>) => void;
  }
  const NativeWheel: ComponentType<Props>;
  export default NativeWheel;
}

import { useEffect, useState } from 'react';
import type { ReactNode, Ref } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { dismissOnDrag } from '../platform/keyboard';
import { onKeyboardInsetChange } from '../platform/keyboardInset';
import { ScrollView } from '../ui/lists/ScrollView';

interface Props {
  ref?: Ref<ScrollView>;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * A short list below a search field while the keyboard is open. Rows react to the first tap, dragging
 * closes the keyboard, and the end of the list can be scrolled above it.
 */
export function KeyboardScrollView({ ref, style, children }: Props) {
  return (
    <ScrollView ref={ref} style={style} {...dismissOnDrag} keyboardShouldPersistTaps="handled">
      {children}
      <KeyboardSpacer />
    </ScrollView>
  );
}

function KeyboardSpacer() {
  const { bottomBarHeight } = nodeIndex.device.state;
  const [insetHeight, setInsetHeight] = useState(0);
  useEffect(() => onKeyboardInsetChange(setInsetHeight), []);
  return <View style={{ height: Math.max(insetHeight, bottomBarHeight) }} />;
}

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
 * A short list below a search field, with the keyboard open. A tap on a row counts at once, dragging
 * the list closes the keyboard, and its end can be scrolled out from under it.
 */
export function KeyboardScrollView({ ref, style, children }: Props) {
  return (
    <ScrollView ref={ref} style={style} {...dismissOnDrag} keyboardShouldPersistTaps="handled">
      {children}
      <KeyboardRoom />
    </ScrollView>
  );
}

function KeyboardRoom() {
  const { bottomBarHeight } = nodeIndex.device.state;
  const [covered, setCovered] = useState(0);
  useEffect(() => onKeyboardInsetChange(setCovered), []);
  return <View style={{ height: Math.max(covered, bottomBarHeight) }} />;
}

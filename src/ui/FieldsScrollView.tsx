import { useRef } from 'react';
import { View } from 'react-native';
import type { HostInstance, ScrollViewProps } from 'react-native';
import { ScrollView } from './lists/ScrollView';

/** Space kept visible below the focused field for its message: two lines on a small phone. */
const ROOM_BELOW = 56;
const ROOM_ABOVE = 16;

type Props = ScrollViewProps & {
  /** Space that stays visible below the focused field, in points. */
  roomBelow?: number | undefined;
};

/** A scroll view for form fields. It keeps the focused field visible, however little space the keyboard leaves. */
export function FieldsScrollView({ children, roomBelow = ROOM_BELOW, ...props }: Props) {
  const scrollView = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const focusedField = useRef<HostInstance>(null);

  function scrollToFocusedField() {
    const visibleArea = scrollView.current?.getNativeScrollRef()?.getBoundingClientRect();
    if (!focusedField.current || !content.current || !visibleArea) return;
    const { top, bottom } = focusedField.current.getBoundingClientRect();
    const offset = visibleArea.top - content.current.getBoundingClientRect().top;
    const hiddenBelow = bottom + roomBelow - visibleArea.bottom;
    const hiddenAbove = visibleArea.top - (top - ROOM_ABOVE);
    if (hiddenBelow > 0) scrollView.current?.scrollTo({ y: offset + hiddenBelow });
    else if (hiddenAbove > 0) scrollView.current?.scrollTo({ y: offset - hiddenAbove });
  }

  return (
    <ScrollView ref={scrollView} onLayout={scrollToFocusedField} {...props}>
      <View
        ref={content}
        onLayout={scrollToFocusedField} // a multiline field grows while typing
        onFocus={({ target }) => {
          focusedField.current = target;
          scrollToFocusedField();
        }}
      >
        {children}
      </View>
    </ScrollView>
  );
}

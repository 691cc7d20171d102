import { useRef } from 'react';
import { View } from 'react-native';
import type { HostInstance, ScrollViewProps } from 'react-native';
import { ScrollView } from './lists/ScrollView';

/** For what the page has to say about a field, in two lines on a small phone. */
const ROOM_BELOW = 56;
const ROOM_ABOVE = 16;

type Props = ScrollViewProps & {
  /** How much under the field in use shows with it (points). */
  roomBelow?: number | undefined;
};

/** Holds the fields of a form. The one in use stays on the screen, however little the keyboard leaves of it. */
export function FieldsScrollView({ children, roomBelow = ROOM_BELOW, ...props }: Props) {
  const view = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const field = useRef<HostInstance>(null);

  function showField() {
    const window = view.current?.getNativeScrollRef()?.getBoundingClientRect();
    if (!field.current || !content.current || !window) return;
    const { top, bottom } = field.current.getBoundingClientRect();
    const offset = window.top - content.current.getBoundingClientRect().top;
    const hiddenBelow = bottom + roomBelow - window.bottom;
    const hiddenAbove = window.top - (top - ROOM_ABOVE);
    if (hiddenBelow > 0) view.current?.scrollTo({ y: offset + hiddenBelow });
    else if (hiddenAbove > 0) view.current?.scrollTo({ y: offset - hiddenAbove });
  }

  return (
    <ScrollView ref={view} onLayout={showField} {...props}>
      <View
        ref={content}
        onLayout={showField} // a text of several lines grows
        onFocus={({ target }) => {
          field.current = target;
          showField();
        }}
      >
        {children}
      </View>
    </ScrollView>
  );
}

/*
 * Wraps a horizontal scroll view, remembers its offset and reports scrolling and the end of a
 * drag. The offset goes from `scrolled` into a ref, from which both the parent's handle and the
 * wrapper for browsers read it.
 */
import { useImperativeHandle, useRef } from 'react';
import type { ReactElement, ReactNode, Ref } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, StyleProp, ViewStyle } from 'react-native';
import type { ListHandle } from '../../core/ListHandle';
import { ScrollEventPolyfill } from './ScrollEventPolyfill';
import { ScrollView } from './ScrollView';

export interface StripProps {
  children: ReactNode;
  onScroll?: (offset: number) => void;
  onDragEnd?: (offset: number) => void;
  handle?: Ref<ListHandle>;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** Wraps the scroll view. */
  renderScroll?: (scroll: ReactElement) => ReactElement;
}

/** A short list that scrolls horizontally. */
export function Strip(props: StripProps) {
  const { children, onScroll, onDragEnd, handle, style, contentStyle, renderScroll } = props;
  const scroll = useRef<ScrollView>(null);
  // A ref and not state, since scrolling must not render the children again for every event.
  const currentOffset = useRef(0);
  const offset = () => currentOffset.current;
  // Needs no dependencies, because it reads nothing but refs.
  useImperativeHandle(
    handle,
    () => ({
      offset: () => currentOffset.current,
      scrollTo: (x, animated = false) => scroll.current?.scrollTo({ x, animated }),
    }),
    [],
  );

  function scrolled(event: NativeSyntheticEvent<NativeScrollEvent>) {
    currentOffset.current = event.nativeEvent.contentOffset.x;
    onScroll?.(currentOffset.current);
  }

  const view = (
    <ScrollView
      ref={scroll}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={contentStyle}
      scrollEventThrottle={1}
      onScroll={scrolled}
      onScrollEndDrag={event => onDragEnd?.(event.nativeEvent.contentOffset.x)}
    >
      {children}
    </ScrollView>
  );
  // `onDragEnd` is passed twice but runs once per drag: phones emit the scroll view's own event
  // and their wrapper ignores the prop, while in browsers only the wrapper notices the end.
  // `sideways` makes it follow horizontal touches.
  return (
    <ScrollEventPolyfill sideways style={style} offset={offset} onDragEnd={onDragEnd}>
      {renderScroll ? renderScroll(view) : view}
    </ScrollEventPolyfill>
  );
}

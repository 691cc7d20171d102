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
  /** Where the strip comes to rest, as multiples of this width. */
  snapTo?: number;
  handle?: Ref<ListHandle>;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** Lays something around the scroll view. */
  renderScroll?: (scroll: ReactElement) => ReactElement;
}

/** A short row of things that scrolls sideways. */
export function Strip(props: StripProps) {
  const { children, onScroll, onDragEnd, snapTo, handle, style, contentStyle, renderScroll } =
    props;
  const scroll = useRef<ScrollView>(null);
  const at = useRef(0);
  const offset = () => at.current;
  useImperativeHandle(
    handle,
    () => ({
      offset: () => at.current,
      scrollTo: (x, animated = false) => scroll.current?.scrollTo({ x, animated }),
    }),
    [],
  );

  function scrolled(event: NativeSyntheticEvent<NativeScrollEvent>) {
    at.current = event.nativeEvent.contentOffset.x;
    onScroll?.(at.current);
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
      {...(snapTo !== undefined && { snapToInterval: snapTo, decelerationRate: 'fast' })}
    >
      {children}
    </ScrollView>
  );
  return (
    <ScrollEventPolyfill sideways style={style} offset={offset} onDragEnd={onDragEnd}>
      {renderScroll ? renderScroll(view) : view}
    </ScrollEventPolyfill>
  );
}

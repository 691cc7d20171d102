import { memo, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PhotoProps } from './PhotoProps';
import { useRetryWithBackoff } from './useRetryWithBackoff';

/** The photo of the browser preview. The browser itself caches what it has loaded. */
export const Photo = memo(function Photo(props: PhotoProps) {
  const { uri, style, blur, onLoad, onError } = props;
  const image = useRef<HTMLImageElement>(null);
  const scheduleRetry = useRetryWithBackoff(uri, () => {
    if (uri && image.current?.getAttribute('src') === uri) image.current.setAttribute('src', uri);
  });

  // A recycled row keeps the elements of its photos, which stay hidden until the new photos have
  // loaded. Setting `src` takes a browser as long as rendering the row, so the row is shown first.
  useLayoutEffect(() => {
    const element = image.current;
    if (!element || !uri) return undefined;
    element.style.visibility = 'hidden';
    const timer = setTimeout(() => element.setAttribute('src', uri));
    return () => clearTimeout(timer);
  }, [uri]);

  return (
    <View style={[styles.frame, style]}>
      {uri ? (
        <img
          ref={image}
          alt=""
          draggable={false}
          decoding="async"
          style={{
            width: '100%',
            height: '100%',
            objectFit: 'cover',
            ...(blur !== undefined && { filter: `blur(${blur}px)` }),
          }}
          onLoad={({ currentTarget }) => {
            if (currentTarget.getAttribute('src') !== uri) return; // the previous photo
            currentTarget.style.visibility = '';
            onLoad?.();
          }}
          onError={({ currentTarget }) => {
            if (currentTarget.getAttribute('src') !== uri) return;
            scheduleRetry(); // the element stays hidden, so no broken image shows
            onError?.();
          }}
        />
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
});

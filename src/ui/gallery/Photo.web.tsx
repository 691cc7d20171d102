import { memo, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PhotoProps } from './PhotoProps';
import { useRetryWithBackoff } from './useRetryWithBackoff';

/** The preview's photo: the browser keeps what it has loaded. */
export const Photo = memo(function Photo(props: PhotoProps) {
  const { uri, style, fit = 'cover', blur, onLoad, onError } = props;
  const image = useRef<HTMLImageElement>(null);
  const failed = useRetryWithBackoff(uri, () => {
    if (uri && image.current?.getAttribute('src') === uri) image.current.setAttribute('src', uri);
  });

  // A row that turns into another one keeps the elements of its photos, empty until the new ones come.
  // Asking for these takes a browser as long as drawing the row, which shows first.
  useLayoutEffect(() => {
    const drawn = image.current;
    if (!drawn || !uri) return undefined;
    drawn.style.visibility = 'hidden';
    const asking = setTimeout(() => drawn.setAttribute('src', uri));
    return () => clearTimeout(asking);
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
            objectFit: fit,
            ...(blur !== undefined && { filter: `blur(${blur}px)` }),
          }}
          onLoad={({ currentTarget }) => {
            if (currentTarget.getAttribute('src') !== uri) return; // the former one
            currentTarget.style.visibility = '';
            onLoad?.();
          }}
          onError={({ currentTarget }) => {
            if (currentTarget.getAttribute('src') !== uri) return;
            failed(); // no torn picture shows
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

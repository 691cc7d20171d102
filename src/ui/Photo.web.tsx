import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PhotoProps } from './PhotoProps';

/** The preview's photo: the browser keeps what it has loaded. */
export const Photo = memo(function Photo(props: PhotoProps) {
  const { uri, style, fit = 'cover', blur, onLoad, onError } = props;
  return (
    <View style={[styles.frame, style]}>
      {uri ? (
        <img
          key={uri}
          ref={image => fetchSoon(image, uri)}
          alt=""
          draggable={false}
          decoding="async"
          style={{
            width: '100%',
            height: '100%',
            objectFit: fit,
            ...(blur !== undefined && { filter: `blur(${blur}px)` }),
          }}
          onLoad={onLoad}
          onError={event => {
            event.currentTarget.style.visibility = 'hidden'; // no torn picture
            onError?.();
          }}
        />
      ) : null}
    </View>
  );
});

/** Asking for photos takes a browser as long as drawing their row, which shows first. */
function fetchSoon(image: HTMLImageElement | null, uri: string) {
  if (image?.src === '') setTimeout(() => image.setAttribute('src', uri));
}

export async function flushPhotos(): Promise<void> {}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
});

import { Image } from 'expo-image';
import { memo, useRef } from 'react';
import { os } from '../../platform/os';
import { screen } from '../../platform/screen';
import type { PhotoProps } from './PhotoProps';
import { useRetryWithBackoff } from './useRetryWithBackoff';

const MB = 1024 * 1024;

// Only iPhones know this function; Android keeps its library's own limit of 250 MB.
if (os === 'ios') Image.configureCache({ maxDiskSize: 400 * MB, maxMemoryCost: 64 * MB });

/** An iPhone blurs half as far, and counts the photo's own pixels: about as many as the screen has. */
const BLUR_UNIT = os === 'ios' ? 2 * screen.pixelRatio : 1;

/** A photo from the server. Once seen it stays on the phone, also after a restart. */
export const Photo = memo(function Photo(props: PhotoProps) {
  const { uri, style, fit = 'cover', full = false, blur, onLoad, onError } = props;
  const image = useRef<Image>(null);
  const failed = useRetryWithBackoff(uri, () => void image.current?.reloadAsync());
  return (
    <Image
      ref={image}
      source={uri}
      recyclingKey={uri} // no former photo where a new one still loads
      style={style}
      contentFit={fit}
      // An iPhone has small copies of its own photos. Stored here, they would outlast a change of the photo,
      // and a long look through them would push out those of the server.
      cachePolicy={uri?.startsWith('ph:') ? 'memory' : 'memory-disk'}
      allowDownscaling={!full}
      {...(blur !== undefined && { blurRadius: blur * BLUR_UNIT })}
      {...(onLoad && { onLoad })}
      onError={() => {
        failed();
        onError?.();
      }}
    />
  );
});

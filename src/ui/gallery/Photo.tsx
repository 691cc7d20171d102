import { Image } from 'expo-image';
import { memo, useRef } from 'react';
import { os } from '../../platform/os';
import { screen } from '../../platform/screen';
import type { PhotoProps } from './PhotoProps';
import { useRetryWithBackoff } from './useRetryWithBackoff';

const MB = 1024 * 1024;

// Only available on iOS. On Android the library keeps its own limit of 250 MB.
if (os === 'ios') Image.configureCache({ maxDiskSize: 400 * MB, maxMemoryCost: 64 * MB });

/** iOS blurs only half as far, and counts in pixels of the photo: it has about as many as the screen. */
const BLUR_UNIT = os === 'ios' ? 2 * screen.pixelRatio : 1;

/** A photo from the server. Once loaded it is cached on the phone, even after a restart. */
export const Photo = memo(function Photo(props: PhotoProps) {
  const { uri, style, full = false, blur, onLoad, onError } = props;
  const image = useRef<Image>(null);
  const scheduleRetry = useRetryWithBackoff(uri, () => void image.current?.reloadAsync());
  return (
    <Image
      ref={image}
      source={uri}
      recyclingKey={uri} // hides the previous photo while a new one loads
      style={style}
      // iOS already has thumbnails of the photos in its library (`ph:`). Cached on disk, they would
      // outlive an edit of the photo, and browsing many of them would evict the photos of the server.
      cachePolicy={uri?.startsWith('ph:') ? 'memory' : 'memory-disk'}
      allowDownscaling={!full}
      {...(blur !== undefined && { blurRadius: blur * BLUR_UNIT })}
      {...(onLoad && { onLoad })}
      onError={() => {
        scheduleRetry();
        onError?.();
      }}
    />
  );
});

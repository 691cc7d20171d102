import type { PhotoRecord } from '../../util/records';
import type { OriginRectangle } from './SlidePhoto';
import { PhotoViewer } from './PhotoViewer';

interface PhotosViewProps {
  photos: readonly PhotoRecord[];
  initialIndex: number;
  updateIndex: (index: number) => void;
  /** The area from which every photo opens. */
  origin: OriginRectangle;
  close: () => void;
}

/** The header photos of a place or item in full screen. */
export function PhotosView({ origin, ...viewer }: PhotosViewProps) {
  return <PhotoViewer {...viewer} getBaseOrigin={() => origin} coverColor="#000" showsPosition />;
}

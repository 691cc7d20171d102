import type { PhotoRecord } from '../../util/records';
import type { OriginRectangle } from './SlidePhoto';
import { PhotoViewer } from './PhotoViewer';

interface PhotosViewProps {
  photos: readonly PhotoRecord[];
  initialIndex: number;
  updateIndex: (index: number) => void;
  /** From where every photo opens. */
  origin: OriginRectangle;
  close: () => void;
}

/** The photos at the head of a place's or item's page, over the whole screen. */
export function PhotosView({ origin, ...viewer }: PhotosViewProps) {
  return <PhotoViewer {...viewer} getBaseOrigin={() => origin} coverColor="#000" showsPosition />;
}

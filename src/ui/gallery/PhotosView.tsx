import type { PhotoRecord } from '../../util/records';
import type { OriginRectangle } from './SlidePhoto';
import { PhotoViewer } from './PhotoViewer';

interface PhotosViewProps {
  photos: readonly PhotoRecord[];
  initialIndex: number;
  updateIndex: (index: number) => void;
  /** From where every photo opens, unless each has a place of its own. */
  origin?: OriginRectangle;
  getBaseOrigin?: (index: number) => OriginRectangle;
  close: () => void;
}

const nowhere = { x: 0, y: 0, width: 0, height: 0 };

/** The photos at the head of a place's or item's page, over the whole screen. */
export function PhotosView({ origin = nowhere, ...props }: PhotosViewProps) {
  return <PhotoViewer getBaseOrigin={() => origin} {...props} coverColor="#000" showsPosition />;
}

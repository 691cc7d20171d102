import { MemoPopup } from '../subject/MemoPopup';
import type { MapPlaceRecord, PlaceRecord } from '../util/records';

interface Props {
  /** The pin holds the current memo and link. */
  place: Pick<MapPlaceRecord, 'eid' | 'name' | 'branch' | 'userPin'>;
  /**
   * Saves the memo and the link; the popup stays open meanwhile. Null means that the pin no longer exists.
   */
  updatePin: (placeEid: string, memo: string, linkUrl: string) => Promise<PlaceRecord | null>;
  close: () => void;
}

const gone = {
  title: '핀이 해제된 장소입니다.',
  message: '메모를 남기려면 장소를 다시 핀해주세요.',
};

/** Edits the memo and the link of a pinned place. */
export const EditPinPopup = ({ place, updatePin, close }: Props) => (
  <MemoPopup
    name={place.name}
    branch={place.branch}
    bookmark={place.userPin}
    save={(memo, linkUrl) => updatePin(place.eid, memo, linkUrl)}
    removedAlert={gone}
    close={close}
  />
);

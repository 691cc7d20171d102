import { MemoPopup } from '../subject/MemoPopup';
import type { ItemRecord } from '../util/records';

interface Props {
  /** Its save has the memo and the link so far. */
  item: Pick<ItemRecord, 'eid' | 'name' | 'userSave'>;
  /** Saves what was written; the popup waits. Null when the item is no longer saved. */
  updateSave: (itemEid: string, memo: string, linkUrl: string) => Promise<ItemRecord | null>;
  close: () => void;
}

const gone = {
  title: '저장이 해제된 상품입니다.',
  message: '메모를 남기려면 상품을 다시 저장해주세요.',
};

/** The memo and the link that somebody keeps with a saved item. */
export const EditSavePopup = ({ item, updateSave, close }: Props) => (
  <MemoPopup
    name={item.name}
    bookmark={item.userSave}
    save={(memo, linkUrl) => updateSave(item.eid, memo, linkUrl)}
    gone={gone}
    isLabelled
    close={close}
  />
);

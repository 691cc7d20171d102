import { MemoPopup } from '../subject/MemoPopup';
import type { ItemRecord } from '../util/records';

interface Props {
  /** Includes the current memo and link in `userSave`. */
  item: Pick<ItemRecord, 'eid' | 'name' | 'userSave'>;
  /** Saves the memo and link. Resolves to null if the item is no longer saved. */
  updateSave: (itemEid: string, memo: string, linkUrl: string) => Promise<ItemRecord | null>;
  close: () => void;
}

const removedAlert = {
  title: '저장이 해제된 상품입니다.',
  message: '메모를 남기려면 상품을 다시 저장해주세요.',
};

/** Edits the memo and link of a saved item. */
export const EditSavePopup = ({ item, updateSave, close }: Props) => (
  <MemoPopup
    name={item.name}
    bookmark={item.userSave}
    save={(memo, linkUrl) => updateSave(item.eid, memo, linkUrl)}
    removedAlert={removedAlert}
    isLabelled
    close={close}
  />
);

/*
 * Describes the button on a post's card, with its handler under `press`. The presence of `userPin`
 * or `userSave` selects one of two forms: removing, which is confirmed first, or adding, which
 * needs a login. Both ways end in `telling`, which turns a rejected promise into an alert.
 */
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import type { ItemRecord, PostPlaceRecord, PostPreviewRecord } from '../util/records';
import type { CardButton } from './PlaceOrItemEmbeddedCard';
import { confirmDeletion } from './postActions';
import type { From } from './postActions';

/** The button on the card of a post's place or item: it pins the one and saves the other. */
export function keepButton(
  { eid, place, item }: PostPreviewRecord,
  from: From,
): CardButton | undefined {
  // A place is preferred when both are present, and without either the result is undefined. As the
  // label is part of the id, the pinned and unpinned forms of one post's button have different
  // ids.
  const button = place ? pinButton(place, eid, from) : item && saveButton(item, eid);
  return button ? { id: `${eid} ${button.label}`, ...button } : undefined;
}

function pinButton({ eid: place_eid, userPin }: PostPlaceRecord, post_eid: string, { name }: From) {
  const { actions, places } = nodeIndex;
  const keys = { place_eid, post_eid };

  async function pin() {
    const answer = await places.pin(place_eid, post_eid);
    // Logs only if the answer contains the pin, so an empty answer leaves no trace in the log.
    if (answer?.userPin) actions.log(`${name}:place_pinned`, keys);
  }
  async function unpin() {
    // Throwing is how a refusal without an exception gets to the alert. It also keeps the removal
    // from being logged.
    if (!(await places.unpin(place_eid))) throw new Error('The server kept the pin');
    actions.log(`${name}:place_unpinned`, keys);
  }
  const confirmUnpin = () =>
    confirmDeletion('핀 삭제하기', '이 장소의 핀을 삭제할까요?', keys, () => void telling(unpin));

  // The form is fixed when the button is built. A press does not alter it; that takes a new call
  // with a record whose `userPin` has changed.
  return userPin
    ? ({
        label: '핀 삭제하기',
        icon: 'action/pin_filled',
        isFilled: true,
        press: confirmUnpin,
      } as const)
    : ({ label: '핀하기', icon: 'action/pin', press: forMembers(pin) } as const);
}

function saveButton({ eid: item_eid, userSave }: ItemRecord, post_eid: string) {
  const { actions, items } = nodeIndex;
  const keys = { item_eid, post_eid };

  async function save() {
    const answer = await items.save(item_eid, post_eid);
    if (answer?.userSave) actions.log('item_page:item_saved', keys);
  }
  async function unsave() {
    // Handled like a refused unpin: the error skips the log entry and is caught by `telling`.
    if (!(await items.unsave(item_eid))) throw new Error('The server kept the save');
    actions.log('post_row:item_unsaved', keys);
  }
  const confirmUnsave = () =>
    confirmDeletion(
      '저장 삭제하기',
      '이 상품의 저장을 삭제할까요?',
      keys,
      () => void telling(unsave),
    );

  // Removal passes through `confirmDeletion` and has no login check of its own, while saving goes
  // through `forMembers`.
  return userSave
    ? ({
        label: '저장 삭제하기',
        icon: 'action/save_filled',
        isFilled: true,
        press: confirmUnsave,
      } as const)
    : ({ label: '저장하기', icon: 'action/save', press: forMembers(save) } as const);
}

/** Says so when it fails. */
const telling = (act: () => Promise<void>) => act().catch(showFailureAlert);

/**
 * Returns a handler, so `requireLogin` runs at the press and not while the card is rendered. If it
 * returns false, no request is sent.
 */
const forMembers = (act: () => Promise<void>) => () => (requireLogin() ? telling(act) : undefined);

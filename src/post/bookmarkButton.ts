/*
 * Builds the description of the button on a post's card from the record's current state. An
 * existing pin or save gives a filled icon and a handler that asks before deleting; otherwise the
 * handler adds one after a login check. Failures of these requests end in an alert, and events are
 * logged after the server has answered.
 */
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import type { ItemRecord, PostPlaceRecord, PostPreviewRecord } from '../util/records';
import type { CardButton } from './PlaceOrItemEmbeddedCard';
import { confirmDeletion } from './postActions';
import type { From } from './postActions';

/** The button on the card of a post's place or item, which pins the place or saves the item. */
export function bookmarkButton(
  { eid, place, item }: PostPreviewRecord,
  from: From,
): CardButton | undefined {
  // The place takes precedence over the item, and a post with neither gets no button. The id
  // includes the label, so it changes when the state flips, for example from `7 핀하기` to `7 핀
  // 삭제하기`.
  const button = place ? pinButton(place, eid, from) : item && saveButton(item, eid);
  return button ? { id: `${eid} ${button.label}`, ...button } : undefined;
}

function pinButton({ eid: place_eid, userPin }: PostPlaceRecord, post_eid: string, { name }: From) {
  const { actions, places } = nodeIndex;
  const eventParams = { place_eid, post_eid };

  async function pin() {
    const response = await places.pin(place_eid, post_eid);
    // An answer without a pin is not logged as a success.
    if (response?.userPin) actions.log(`${name}:place_pinned`, eventParams);
  }
  async function unpin() {
    // A falsy result becomes an error, so that it reaches the alert in `showingErrors` and skips
    // the log line below.
    if (!(await places.unpin(place_eid))) throw new Error('The server kept the pin');
    actions.log(`${name}:place_unpinned`, eventParams);
  }
  const confirmUnpin = () =>
    confirmDeletion(
      '핀 삭제하기',
      '이 장소의 핀을 삭제할까요?',
      eventParams,
      () => void showingErrors(unpin),
    );

  // `userPin` is the value from the record at the time of the call. After pinning, the button
  // changes when it is built again from an updated record.
  return userPin
    ? ({
        label: '핀 삭제하기',
        icon: 'action/pin_filled',
        isFilled: true,
        onPress: confirmUnpin,
      } as const)
    : ({ label: '핀하기', icon: 'action/pin', onPress: ifLoggedIn(pin) } as const);
}

function saveButton({ eid: item_eid, userSave }: ItemRecord, post_eid: string) {
  const { actions, items } = nodeIndex;
  const eventParams = { item_eid, post_eid };

  async function save() {
    const response = await items.save(item_eid, post_eid);
    if (response?.userSave) actions.log('item_page:item_saved', eventParams);
  }
  async function unsave() {
    if (!(await items.unsave(item_eid))) throw new Error('The server kept the save');
    actions.log('post_row:item_unsaved', eventParams);
  }
  const confirmUnsave = () =>
    confirmDeletion(
      '저장 삭제하기',
      '이 상품의 저장을 삭제할까요?',
      eventParams,
      () => void showingErrors(unsave),
    );

  // Only saving checks the login. A record with `userSave` goes through the confirmation instead.
  return userSave
    ? ({
        label: '저장 삭제하기',
        icon: 'action/save_filled',
        isFilled: true,
        onPress: confirmUnsave,
      } as const)
    : ({ label: '저장하기', icon: 'action/save', onPress: ifLoggedIn(save) } as const);
}

/** Shows an alert if the action fails. */
const showingErrors = (action: () => Promise<void>) => action().catch(showFailureAlert);

/**
 * The login is checked on each press, not when the button is built. Without one, the action is not
 * started.
 */
const ifLoggedIn = (action: () => Promise<void>) => () =>
  requireLogin() ? showingErrors(action) : undefined;

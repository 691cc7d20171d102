import type { EventParams } from '../core/actionsNode';
import type { PageHooks } from '../core/definePage';
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { toQueryError } from '../core/QueryError';
import { beginRequest, latestOnly } from '../core/staleRequests';
import { whileProcessing } from '../core/whileProcessing';
import { isOnTop } from '../shell/routes/isOnTop';
import { showActionSheetWithOptions2 } from '../ui/popups/actionSheet';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { offerChoices } from '../ui/popups/offerChoices';
import { DeleteOldPinsModal } from './DeleteOldPinsModal';
import { countClosedPins, deleteOldestPins, deletePinsOfClosedPlaces } from './pinQueries';

const CLOSED = '폐점된 장소 핀 일괄 삭제';
const OLD = '오래된 장소 핀 삭제';

const TRY_AGAIN = '에러가 발생했습니다. 잠시 후에 다시 시도해주세요.';
const MAYBE_ACCEPTED =
  '삭제 요청이 접수됐는지 확인하지 못했습니다. 하루 지나 앱을 재시작한 후 확인해주세요.';

const startCount = latestOnly();
/** The deletion that is waiting for its response. A second request would delete as many pins again. */
let pendingDeletion: Promise<boolean> | null = null;

const blockScreen = <Result>(work: Promise<Result>) => whileProcessing(work, { isOverPopup: true });

/** Offers to delete many pins at once: those of closed places, or the oldest. */
export function showActions(archive: PageHooks): void {
  if (pendingDeletion) {
    blockScreen(pendingDeletion).catch(() => {}); // again, after the back button has closed it
    return;
  }
  nodeIndex.actions.log('action_sheet_displayed', { options: [CLOSED, OLD] });
  startCount(); // cancels a running count, whose confirmation would interrupt the new choice
  offerChoices({
    event: 'confirm',
    choices: [
      { label: CLOSED, run: () => confirmDeleteClosedPins(archive) },
      { label: OLD, run: showDeleteOldPinsOptions },
    ],
  });
}

async function confirmDeleteClosedPins(archive: PageHooks) {
  const isLatest = startCount();
  // The user may have left the page during the count. Then no confirmation is shown.
  const isCurrent = () => isLatest() && isOnTop(archive);
  try {
    const count = await blockScreen(countClosedPins());
    if (!isCurrent()) return;
    if (count === 0) {
      showMessageAlert('', '삭제할 핀이 없습니다.');
      return;
    }
    const pins = `폐점된 ${count}개의 장소핀이 모두`;
    confirmDeletion(pins, deleteClosedPins, 'delete_permanently_closed_pins', { option: CLOSED });
  } catch (error) {
    if (isCurrent()) showFailure(error);
  }
}

function showDeleteOldPinsOptions() {
  nodeIndex.modal.openModalWithComponent(DeleteOldPinsModal, { confirmDeleteOldPins });
}

function confirmDeleteOldPins(count: number) {
  const pins = `가장 오래된 ${count}개의 장소핀이`;
  confirmDeletion(pins, () => deleteOldPins(count), 'delete_old_pins', { count });
}

function confirmDeletion(
  pins: string,
  remove: () => Promise<void>,
  event: string,
  params: EventParams,
) {
  const title = `내가 핀한 장소 중 ${pins} 삭제됩니다. 이 작업은 취소할 수 없습니다!`;
  const request = { title, options: ['삭제하기'], destructiveButtonIndex: 0 };
  showActionSheetWithOptions2(request, index => {
    if (index !== 0) return;
    nodeIndex.actions.do(remove, `action_sheet_option_selected:${event}`, params);
  });
}

const deleteClosedPins = () => requestDeletion('폐점된 핀', deletePinsOfClosedPlaces());

/** Does not suggest a retry if the response was lost: that would delete as many pins again. */
const deleteOldPins = (count: number) =>
  requestDeletion('핀', deleteOldestPins(count), MAYBE_ACCEPTED);

async function requestDeletion(pins: string, deletion: Promise<boolean>, noResponse?: string) {
  const isCurrent = beginRequest();
  pendingDeletion = deletion;
  try {
    const isAccepted = await blockScreen(deletion);
    if (!isCurrent()) return;
    if (isAccepted) {
      showMessageAlert(
        '삭제 요청 완료',
        `${pins} 삭제에는 약 1~2시간이 소요됩니다. 정확한 확인을 위해서는 하루 지나 앱 재시작을 권장합니다.`,
      );
    } else showMessageAlert('', TRY_AGAIN);
  } catch (error) {
    if (isCurrent()) showFailure(error, noResponse);
  } finally {
    pendingDeletion = null;
  }
}

function showFailure(error: unknown, noResponse = TRY_AGAIN) {
  const { type } = toQueryError(error);
  if (type === 'ACCESS_ERROR') showFailureAlert(error);
  else if (type === 'NETWORK_ERROR' || type === 'NETWORK_TIMEOUT') showMessageAlert('', noResponse);
  else showMessageAlert('', TRY_AGAIN);
}

import { nodeIndex } from '../../core/nodeIndex';
import { sending } from '../../core/sending';
import { showActionSheetWithOptions } from '../../ui/popups/actionSheet';

const LOSS = '아직 보내는 중인 글이나 사진이 있습니다. 지금 로그아웃하면 사라질 수 있습니다.';

/** Asks first, and says so when something would be lost. */
export function confirmLogout(): void {
  const { actions, login } = nodeIndex;
  const option = '로그아웃';
  const title = sending.isBusy() ? LOSS : undefined;
  actions.log('action_sheet_displayed:logout');
  showActionSheetWithOptions({ title, options: [option], destructiveButtonIndex: 0 }, index => {
    if (index === 0) actions.do(login.logout, 'action_sheet_option_selected:logout', { option });
  });
}

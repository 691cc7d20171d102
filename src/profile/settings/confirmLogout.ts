import { nodeIndex } from '../../core/nodeIndex';
import { pendingWrites } from '../../core/pendingWrites';
import { offerChoices } from '../../ui/popups/offerChoices';

const UNSENT_WARNING =
  '아직 보내는 중인 글이나 사진이 있습니다. 지금 로그아웃하면 사라질 수 있습니다.';

/** Asks for confirmation. Warns if unsent posts or photos would be lost. */
export function confirmLogout(): void {
  const { actions, login } = nodeIndex;
  actions.log('action_sheet_displayed:logout');
  offerChoices({
    title: pendingWrites.isBusy() ? UNSENT_WARNING : undefined,
    choices: [{ label: '로그아웃', isDestructive: true, run: login.logout }],
    event: 'logout',
  });
}

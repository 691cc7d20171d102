import { nodeIndex } from '../../core/nodeIndex';
import { settings } from '../../platform/settings';
import { showMessageAlert } from '../../ui/popups/messageAlert';

/** Empty lines for the user's text, followed by details for support. */
const bodyStart = ['', '', '--', '(아래 내용을 지우지 말아주세요)'];

/** Such as "1.4.0 (152)". */
export function appVersion(): string {
  const { appVersion: version, appBuild } = nodeIndex.device.state;
  return `${version ?? ''} (${appBuild ?? ''})`;
}

const showError = () => showMessageAlert('', '에러가 발생했습니다.');

function openMail(subject: string, facts: string[] = []): void {
  const { login, routes } = nodeIndex;
  const lines = [...bodyStart, ...facts, `사용자 ID: ${login.state.user?.login ?? ''}`];
  void routes.composeMail(subject, lines.join('\n'), [settings.supportEmail], undefined, showError);
}

export function writeBugReport(): void {
  const { manufacturer, model, os, osVersion } = nodeIndex.device.state;
  const maker = (manufacturer ?? '').replace(/^./, letter => letter.toUpperCase());
  openMail('버그 신고', [
    `앱 버전: ${appVersion()}`,
    `디바이스: ${maker} ${model ?? ''}`,
    `OS: ${os === 'ios' ? 'iOS' : 'Android'} ${osVersion ?? ''}`,
  ]);
}

export const writeInquiry = () => openMail('문의하기');

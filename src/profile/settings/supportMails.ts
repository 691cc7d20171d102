import { nodeIndex } from '../../core/nodeIndex';
import { settings } from '../../platform/settings';
import { showMessageAlert } from '../../ui/popups/messageAlert';

/** Room for the user's own words, above what the service needs to know. */
const opening = ['', '', '--', '(아래 내용을 지우지 말아주세요)'];

/** "1.4.0 (152)" */
export function appVersion(): string {
  const { appVersion: version, appBuild } = nodeIndex.device.state;
  return `${version ?? ''} (${appBuild ?? ''})`;
}

const failed = () => showMessageAlert('', '에러가 발생했습니다.');

function write(subject: string, facts: string[] = []): void {
  const { login, routes } = nodeIndex;
  const lines = [...opening, ...facts, `사용자 ID: ${login.state.user?.login ?? ''}`];
  void routes.composeMail(subject, lines.join('\n'), [settings.supportEmail], undefined, failed);
}

export function writeBugReport(): void {
  const { manufacturer, model, os, osVersion } = nodeIndex.device.state;
  const maker = (manufacturer ?? '').replace(/^./, letter => letter.toUpperCase());
  write('버그 신고', [
    `앱 버전: ${appVersion()}`,
    `디바이스: ${maker} ${model ?? ''}`,
    `OS: ${os === 'ios' ? 'iOS' : 'Android'} ${osVersion ?? ''}`,
  ]);
}

export const writeInquiry = () => write('문의하기');

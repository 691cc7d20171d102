import { useNode } from '../core/useNode';
import { os } from '../platform/os';
import { useAnnouncement } from '../platform/screenReader';
import { InputStatusIcon } from '../ui/form/InputStatusIcon';
import type { IdInput } from './makeIdInput';

/** For all fields in which a user id is entered. */
export const idFieldProps = {
  // Shows a keyboard with Latin letters. On Android only `visible-password` guarantees them.
  keyboardType: os === 'ios' ? 'ascii-capable' : 'visible-password',
  autoCapitalize: 'none',
  autoCorrect: false,
  autoComplete: 'username-new',
  autoFocus: true,
} as const;

/** Shows whether the server accepts the id. */
export function IdStatusIcon({ id }: { id: IdInput }) {
  const { login, loginInputStatus, errorMessage } = useNode(id);
  useAnnouncement(errorMessage);
  const isChecking = login !== '' && loginInputStatus === null && errorMessage === '';
  return <InputStatusIcon status={loginInputStatus} isChecking={isChecking} />;
}

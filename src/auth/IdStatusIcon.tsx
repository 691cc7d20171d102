import { useNode } from '../core/useNode';
import { os } from '../platform/os';
import { useAnnouncement } from '../platform/screenReader';
import { InputStatusIcon } from '../ui/form/InputStatusIcon';
import type { IdInput } from './makeIdInput';

/** Of every field that takes an id. */
export const idFieldProps = {
  // A keyboard with Latin letters: on Android only the one for visible passwords has them for certain.
  keyboardType: os === 'ios' ? 'ascii-capable' : 'visible-password',
  autoCapitalize: 'none',
  autoCorrect: false,
  autoComplete: 'username-new',
  autoFocus: true,
} as const;

/** Ends the field: what the server says of the id. */
export function IdStatusIcon({ id }: { id: IdInput }) {
  const { login, loginInputStatus, errorMessage } = useNode(id);
  useAnnouncement(errorMessage);
  const isChecking = login !== '' && loginInputStatus === null && errorMessage === '';
  return <InputStatusIcon status={loginInputStatus} isChecking={isChecking} />;
}

import { nodeIndex } from '../../core/nodeIndex';
import { LinkRow } from '../../ui/form/LinkRow';

interface Props {
  text: string;
  /** As usage events name it. */
  event: string;
  open: () => void;
  /** Null for a row without an arrow. */
  sign?: null;
}

/** A row that leads somewhere. */
export const SettingsRow = ({ event, open, ...row }: Props) => (
  <LinkRow {...row} onPress={() => nodeIndex.actions.do(open, `button_pressed:${event}`)} />
);

import { nodeIndex } from '../../core/nodeIndex';
import { LinkRow } from '../../ui/form/LinkRow';

interface Props {
  text: string;
  /** The name of the button in usage events. */
  event: string;
  open: () => void;
  /** Null hides the arrow. */
  sign?: null;
}

/** A row that opens a page. */
export const SettingsRow = ({ event, open, ...row }: Props) => (
  <LinkRow {...row} onPress={() => nodeIndex.actions.do(open, `button_pressed:${event}`)} />
);

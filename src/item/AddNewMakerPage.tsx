/*
 * Lets the user register a new maker, passes it to `callback` and then closes the form together
 * with the search page. The node holds both names and the sending flag, and the view edits them
 * with `setState`. Creation goes through `createOnce`, which also gets a lookup by name; a failure
 * is shown by `showMakerFailure`.
 */
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { toQueryError } from '../core/QueryError';
import { useNode } from '../core/useNode';
import { isOnTop } from '../shell/routes/isOnTop';
import { leaveForm, makeCreateOnce, sendForm } from '../shell/sendForm';
import { FieldRow } from '../ui/form/FieldRow';
import { Form } from '../ui/form/Form';
import { Section } from '../ui/form/Section';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { createMaker, searchMakers } from './itemFormQueries';
import type { MakerRecord } from './itemFormQueries';

interface Props {
  /** The search text that led here. */
  makerName: string;
  /**
   * Called with the new maker, but only while this page is on top. The page closes itself
   * afterwards, so the callback need not do it.
   */
  callback: (maker: MakerRecord) => void;
}

/** The server gives no reason for rejecting a maker. Network and session errors have texts of their own. */
function showMakerFailure(error: unknown) {
  // The prefix must stand at the start and include the underscore: a type such as "NETWORK_X" gets
  // the general failure alert, while "NETWORK" alone gets the fixed message.
  if (/^(ACCESS|NETWORK|SERVER)_/.test(toQueryError(error).type)) showFailureAlert(error);
  else showMessageAlert('', '등록할 수 없는 메이커입니다');
}

export function makeAddNewMakerPage({ makerName, callback }: Props) {
  const { actions } = nodeIndex;
  const page = createNode({
    state: { name: makerName, altName: '', isSending: false },
    componentDidMount() {
      actions.log('page_loaded');
    },
    async submit() {
      actions.log('button_pressed:done');
      // Read once, so that both arguments of `createOnce` carry the same names even if the state
      // changes during sending.
      const { name, altName } = this.state;
      await sendForm(
        this,
        () => createOnce({ name, altName }, () => createMaker(name, altName)),
        maker => {
          // The user may have left the page and chosen another maker.
          if (!isOnTop(this)) return;
          // The maker is handed over first, while the form and the search page are still open.
          callback(maker);
          leaveForm(this, 2); // closes the search page, too
        },
        showMakerFailure,
      );
    },
  });
  // Made after the node because it takes the node; `submit` uses it only later, when the user
  // presses the button.
  const createOnce = makeCreateOnce(page, async () => {
    const { name } = page.state;
    // The search may return other makers too, so only an exactly equal name counts. The
    // alternative name is not compared.
    return (await searchMakers(name)).find(maker => maker.name === name);
  });
  return page;
}

/**
 * The name may not be blank: spaces alone keep the submit button disabled. The alternative name is
 * optional.
 */
function AddNewMakerView({ page }: { page: ReturnType<typeof makeAddNewMakerPage> }) {
  const { name, altName, isSending } = useNode(page);
  const { actions, routes } = nodeIndex;
  return (
    <Form
      title="메이커 등록"
      onPressCancel={() => actions.do(routes.rootBack, 'button_pressed:cancel')}
      submitButtonEnabled={name.trim() !== ''}
      onPressSubmit={() => void page.submit()}
      isSending={isSending}
    >
      <Section title="메이커 정보">
        <FieldRow
          label="메이커명"
          isMandatory
          value={name}
          onChangeText={text => page.setState({ name: text })}
          autoFocus
        />
        <FieldRow
          label="원어명"
          value={altName}
          onChangeText={text => page.setState({ altName: text })}
        />
      </Section>
    </Form>
  );
}

export const AddNewMakerPage = definePage('AddNewMakerPage', makeAddNewMakerPage, AddNewMakerView);

/*
 * Builds report pages for places and items from a set of texts and a function that supplies the
 * sending. The viewer picks one kind of problem and may add text; both live in the state of the
 * page's node, which the form reads through useNode. Submitting passes them to the send function
 * of the report. The texts decide the layout: with a custom kind the text field is itself an
 * option, otherwise it is a separate section below the options.
 */
import { createRef } from 'react';
import type { TextInput } from 'react-native';
import type { EventParams } from '../core/actionsNode';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { dismissKeyboard, openKeyboard } from '../platform/keyboard';
import { leaveForm, sendForm } from '../shell/sendForm';
import { FieldRow } from '../ui/form/FieldRow';
import { Form } from '../ui/form/Form';
import { RadioRow } from '../ui/form/RadioRow';
import { Section } from '../ui/form/Section';
import { TextBlock } from '../ui/form/TextBlock';
import { showMessageAlert } from '../ui/popups/messageAlert';

interface Kind<Type> {
  type: Type;
  label: string;
}

/**
 * Everything here is fixed when the page is defined, while a Report depends on the props of an
 * opened page.
 */
interface Texts<Type> {
  /** The name of the page in usage events. */
  name: string;
  title: string;
  question: string;
  /**
   * The types also serve as React keys of the rows, so each may occur only once. The custom kind
   * is not listed here, as it gets its own row after these.
   */
  kinds: readonly Kind<Type>[];
  /** An option with a text field, for other reasons. Without it, there is a text field below the options. */
  customKind?: Kind<Type>;
}

/** How the report of a place or item is sent. */
interface Report<Type> {
  /** The parameters of usage events. */
  eventParams: EventParams;
  /** Resolves to false if the server rejects the report. */
  send: (type: Type, text: string) => Promise<boolean>;
  /** Reloads the page of the place or item. */
  refresh: () => void;
}

/** Creates a page for reporting a problem with a place or item. */
export function reportPage<Props extends object, Type extends string>(
  { name, title, question, kinds, customKind }: Texts<Type>,
  reportOf: (props: Props) => Report<Type>,
) {
  // The report is looked up once, when the node is made, and its functions are then shared by the
  // methods below.
  function makeReportPage(props: Props) {
    const { actions } = nodeIndex;
    const { eventParams, send, refresh } = reportOf(props);
    const state: { type: Type | null; text: string; isSending: boolean } = {
      type: null,
      text: '',
      isSending: false,
    };
    // The field ref goes to either the FieldRow or the TextBlock. They are rendered under opposite
    // conditions, so one ref is enough.
    return createNode({
      state,
      field: createRef<TextInput>(),
      componentDidMount() {
        actions.log('page_loaded', eventParams);
      },
      // With a custom kind, these options need no text, so choosing one puts the keyboard away.
      // Without one, the field below belongs to every option, so the keyboard opens for it. The
      // custom kind does not come through here: focusing its field sets the type.
      choose(type: Type) {
        this.setState({ type });
        if (customKind) dismissKeyboard();
        else openKeyboard(this.field.current);
      },
      updateText(text: string) {
        this.setState({ text });
      },
      async submit() {
        // Both values are read before sending starts, so edits made during the request don't
        // change what is sent.
        const { type, text } = this.state;
        // The button is disabled without a choice too, but this check also narrows the type for
        // send. The text is not checked: an empty one is sent as it is.
        if (type === null) return;
        actions.log('button_pressed:done');
        await sendForm(
          this,
          () => send(type, text),
          () => {
            leaveForm(this);
            refresh();
            showMessageAlert('신고가 접수됐습니다');
          },
        );
      },
    });
  }

  return definePage(name, makeReportPage, ({ page }) => {
    // Renamed because the rows below have a `type` of their own to compare with it.
    const { type: chosen, text, isSending } = useNode(page);
    const { actions, routes } = nodeIndex;
    return (
      <Form
        title={title}
        onPressBack={() => actions.do(routes.rootBack, 'button_pressed:back')}
        submitText="보내기"
        submitButtonEnabled={chosen !== null}
        onPressSubmitText={() => void page.submit()}
        isSending={isSending}
      >
        <Section question={question}>
          {kinds.map(({ type, label }) => (
            <RadioRow
              key={type}
              text={label}
              isChecked={type === chosen}
              onPress={() => page.choose(type)}
            />
          ))}
          {customKind && (
            <FieldRow
              ref={page.field}
              isChecked={chosen === customKind.type}
              value={text}
              onChangeText={page.updateText}
              onFocus={() => page.setState({ type: customKind.type })}
              placeholder={customKind.label}
              autoCapitalize="none"
              clearButtonMode="never"
            />
          )}
        </Section>
        {!customKind && (
          <Section title="상세 내용">
            <TextBlock
              ref={page.field}
              aria-label="상세 내용"
              value={text}
              onChangeText={page.updateText}
              placeholder="신고할 내용을 입력하세요"
            />
          </Section>
        )}
      </Form>
    );
  });
}

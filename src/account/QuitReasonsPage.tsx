/*
 * Lets the user pick a reason for deleting the account, and optionally describe it, before a
 * confirmation number is requested. The node keeps the choice and the text, and the view renders
 * them as radio rows and a text block. Once the number was sent, both values travel to the next
 * page as its props. Nothing is deleted here, and the request made here does not carry the reason.
 */
import { createRef } from 'react';
import type { TextInput } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { openKeyboard } from '../platform/keyboard';
import { Form } from '../ui/form/Form';
import { RadioRow } from '../ui/form/RadioRow';
import { Section } from '../ui/form/Section';
import { TextBlock } from '../ui/form/TextBlock';
import { table } from '../ui/styles/table';
import { Text } from '../ui/Text';
import type { QuitReason } from '../util/apiTypes';
import { QuitPage } from './ConfirmationPages';
import { showStatusAlert } from './showStatusAlert';
import { submitOnce } from './submitOnce';

/**
 * The order is the one on screen. The type identifies the chosen row and is handed to the next
 * page, while the label is just displayed.
 */
const reasons: [type: QuitReason, label: string][] = [
  ['difficult', '앱이 복잡하고 어렵다'],
  ['lack_functionality', '나에게 필요한 기능이 없다'],
  ['not_engouh_content', '맛집 정보가 부족하다'],
  ['dont_like_community', '커뮤니티의 분위기가 나와 맞지 않는다'],
  ['other', '기타'],
];

interface State {
  /**
   * Null until a row is pressed, which keeps the submit button disabled.
   */
  type: QuitReason | null;
  description: string;
  isSending: boolean;
}

export function makeQuitReasonsPage() {
  const { actions, me, routes } = nodeIndex;
  const state: State = { type: null, description: '', isSending: false };
  return createNode({
    state,
    field: createRef<TextInput>(),

    componentDidMount() {
      actions.log('page_loaded');
    },
    // Choosing a reason also moves the user on to the description, whose input is reached through
    // the ref. Pressing another row later replaces the type and keeps the text.
    choose(type: QuitReason) {
      this.setState({ type });
      openKeyboard(this.field.current);
    },
    updateDescription(description: string) {
      this.setState({ description });
    },

    submit() {
      // Both values are captured before the request, so later edits do not change what the next
      // page gets. The description may be empty.
      const { type, description } = this.state;
      // The disabled button already prevents this case in the view. The check also narrows the
      // type, so that the next page gets a real reason and not null.
      if (type === null) return;
      submitOnce(this, me.sendQuitConfirmationNumber, status =>
        status === 'OK'
          ? () => routes.rootRoute(QuitPage, 'PushFromRight', { type, description })
          : () => showStatusAlert(status),
      );
    },
  });
}

/** Asks for the reason before deleting an account. The confirmation number is entered on the next page. */
function QuitReasonsView({ page }: { page: ReturnType<typeof makeQuitReasonsPage> }) {
  const { actions, routes } = nodeIndex;
  // Renamed because the rows below use `type` for their own reason and compare it with the chosen
  // one.
  const { type: chosen, description, isSending } = useNode(page);
  return (
    <Form
      title="탈퇴 이유"
      onPressBack={() => actions.do(routes.rootBack, 'button_pressed:back')}
      submitText="다음"
      submitButtonEnabled={chosen !== null}
      onPressSubmitText={() => actions.do(page.submit, 'button_pressed:done')}
      isSending={isSending}
    >
      <Section title="탈퇴하시는 이유를 알려주세요">
        {reasons.map(([type, label]) => (
          <RadioRow
            key={type}
            text={label}
            isChecked={type === chosen}
            onPress={() => page.choose(type)}
          />
        ))}
      </Section>
      <Section title="상세 이유">
        <TextBlock
          ref={page.field}
          aria-label="상세 이유"
          value={description}
          onChangeText={page.updateDescription}
          placeholder="불편했던 내용을 자세히 알려주세요"
        />
      </Section>
      <Text style={table.sectionAdditionalText}>
        아이디 변경은 탈퇴 없이 &apos;계정 정보 변경 - 아이디&apos;에서 가능합니다.
      </Text>
    </Form>
  );
}

export const QuitReasonsPage = definePage('QuitReasonsPage', makeQuitReasonsPage, QuitReasonsView);

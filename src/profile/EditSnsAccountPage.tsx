/*
 * Edits one SNS account, made up of a service and an id, on a copy of the values passed in. The
 * view offers the service through a select popup and shows the id field only for a real service.
 * Changes stay in this node until saveWithBack() hands both values to updateUserSns, while done()
 * merely navigates back.
 */
import { createRef } from 'react';
import type { TextInput } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { afterPopup } from '../core/modalNode';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { dismissKeyboard, openKeyboard } from '../platform/keyboard';
import { FieldRow } from '../ui/form/FieldRow';
import { Form } from '../ui/form/Form';
import { LinkRow } from '../ui/form/LinkRow';
import { Section } from '../ui/form/Section';
import { SelectModal } from '../ui/popups/SelectModal';
import type { SnsType } from '../util/apiTypes';
import { NO_SNS, snsServices } from './snsServices';

interface Props {
  snsType: SnsType;
  snsLogin: string;
  /** Called with the account when the page closes. */
  updateUserSns: (snsType: SnsType, snsLogin: string) => void;
}

/**
 * 'none' has no label among the services, so it falls back to NO_SNS, the same text that the row
 * shows for it.
 */
const options = (['none', 'instagram', 'twitter', 'naver_blog'] as const).map(value => ({
  value,
  label: snsServices[value]?.label ?? NO_SNS,
}));

export function makeEditSnsAccountPage({ snsType, snsLogin, updateUserSns }: Props) {
  const { actions, modal, routes } = nodeIndex;
  return createNode({
    state: { snsType, snsLogin },
    field: createRef<TextInput>(),
    saveWithBack() {
      // Passes the pair as it stands, even with an empty id. The receiver has to decide what a
      // service without an id means.
      updateUserSns(this.state.snsType, this.state.snsLogin);
    },
    done() {
      actions.do(routes.rootBack, 'button_pressed:done');
    },

    showSelectSns() {
      dismissKeyboard();
      modal.openModalWithComponent(SelectModal<SnsType>, {
        title: 'SNS',
        options,
        selected: this.state.snsType,
        select: this.updateSnsType,
      });
    },
    /** Keeps an id that was already entered when the service changes. */
    updateSnsType(chosen: SnsType) {
      // Spreading false adds nothing, so the id is overwritten only for 'none'. With 'kim'
      // entered, going from instagram to twitter keeps 'kim', and going to 'none' stores ''.
      this.setState({ snsType: chosen, ...(chosen === 'none' && { snsLogin: '' }) });
      // The ref is read inside the callback on purpose. Coming from 'none', the field does not
      // exist until the new state has rendered, so reading it here would give null.
      afterPopup(() => openKeyboard(this.field.current));
    },
    updateSnsLogin(text: string) {
      // Trims the stored id, not the text on screen: the field takes a defaultValue, so typing
      // 'kim ' stores 'kim' without moving the cursor or removing the space.
      this.setState({ snsLogin: text.trim() });
    },
  });
}

function EditSnsAccountView({ page }: { page: ReturnType<typeof makeEditSnsAccountPage> }) {
  const { snsType, snsLogin } = useNode(page);
  // Undefined for 'none', which hides the id field and so empties its ref.
  const service = snsServices[snsType];
  return (
    <Form title="SNS 계정 수정" onPressBack={page.done}>
      <Section>
        <LinkRow
          label="SNS"
          icon={service?.icon}
          text={service?.label ?? NO_SNS}
          isEmpty={!service}
          sign="navigation/more_down"
          onPress={page.showSelectSns}
        />
        {service && (
          <FieldRow
            ref={page.field}
            label="계정정보"
            placeholder={service.hint}
            defaultValue={snsLogin}
            onChangeText={page.updateSnsLogin}
            autoCapitalize="none"
            clearButtonMode="never"
          />
        )}
      </Section>
    </Form>
  );
}

/** Links the profile to an account on another service. */
export const EditSnsAccountPage = definePage(
  'EditSnsAccountPage',
  makeEditSnsAccountPage,
  EditSnsAccountView,
);

/*
 * Collects the details of a report and sends it, as the second step after a reason was chosen. The
 * node from `makeReportDetailPage` holds the chosen harm, the description and the sending flag;
 * the view reads them through `useNode` and calls the node's methods. What differs between posts,
 * comments and users comes from the `report` object, so one factory serves all three pages.
 */
import { View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { dismissKeyboard } from '../platform/keyboard';
import { leaveForm, sendForm } from '../shell/sendForm';
import { Form } from '../ui/form/Form';
import { LinkRow } from '../ui/form/LinkRow';
import { Section } from '../ui/form/Section';
import { TextBlock } from '../ui/form/TextBlock';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { SelectModal } from '../ui/popups/SelectModal';
import { table } from '../ui/styles/table';
import { Text } from '../ui/Text';
import { sendReport } from './postQueries';
import type { Reason, Report } from './reports';

interface Props {
  report: Report;
  reason: Reason;
}

function makeReportDetailPage({ report, reason }: Props) {
  const { actions, modal } = nodeIndex;
  return createNode({
    state: { subtype: '', description: '', isSending: false },

    componentDidMount() {
      actions.log('page_loaded', { ...report.eventParams });
    },

    // The keyboard is dismissed before the modal opens, as the description field may have focus.
    // `updateSubtype` is passed on its own, so it relies on `this` staying bound to the node.
    chooseSubtype() {
      dismissKeyboard();
      modal.openModalWithComponent(SelectModal<string>, {
        title: '피해 종류',
        options: report.harms,
        selected: this.state.subtype,
        select: this.updateSubtype,
      });
    },
    updateSubtype(subtype: string) {
      this.setState({ subtype });
    },
    updateDescription(description: string) {
      this.setState({ description });
    },

    async submit() {
      // Both values are read before anything is awaited, so the report contains what was entered
      // when the button was pressed. `report.about` is spread last and would win over an equally
      // named detail.
      const { subtype, description } = this.state;
      const details = { subtype, description, ...report.about };
      const leave = () => leaveForm(this, 2); // closes the page with the reasons, too
      await sendForm(
        this,
        () => sendReport(report, reason.type, details),
        () => {
          // Runs once the report is accepted. `reportedEvent` holds the complete argument list for
          // `log`, and `onAccepted` is optional. Leaving is handed to the alert as a callback, so
          // the form stays open beneath it until then.
          actions.log(...report.reportedEvent);
          report.onAccepted?.();
          this.setState({ isSending: false }); // hides the loading state behind the alert
          showMessageAlert('신고되었습니다', '검토 후에 조치하도록 하겠습니다. 감사합니다.', leave);
        },
      );
    },
  });
}

function ReportDetailView({
  page,
  report,
  reason,
}: Props & { page: ReturnType<typeof makeReportDetailPage> }) {
  const { actions, routes } = nodeIndex;
  const { subtype, description, isSending } = useNode(page);
  // Undefined until the stored subtype matches one of the report's harms; the initial empty string
  // stands for no choice. The submit button is disabled if three things coincide: the report
  // requires a harm, the reason is `harmful`, and none is chosen. With another reason the row for
  // the harm is not shown, so a missing choice must not block sending.
  const harm = report.harms.find(({ value }) => value === subtype);
  const isHarmful = reason.type === 'harmful';
  return (
    <Form
      title="신고하기"
      onPressBack={() => actions.do(routes.rootBack, 'button_pressed:back')}
      submitText="보내기"
      submitButtonEnabled={!(report.isHarmRequired === true && isHarmful && !harm)}
      onPressSubmitText={() => void page.submit()}
      isSending={isSending}
    >
      <Section title="신고 유형">
        <View style={table.rowContainer}>
          <Text style={table.plainText}>{reason.label}</Text>
        </View>
      </Section>
      {isHarmful && (
        <Section title="세부 항목">
          <LinkRow
            text={harm?.chosenLabel ?? harm?.label ?? '선택하세요'}
            isEmpty={!harm}
            sign="navigation/more_down"
            onPress={page.chooseSubtype}
          />
        </Section>
      )}
      <Section title="상세 내용">
        <TextBlock
          aria-label="상세 내용"
          value={description}
          onChangeText={page.updateDescription}
          placeholder="신고할 내용을 입력하세요."
        />
      </Section>
    </Form>
  );
}

/** Asks for details and sends the report. */
const reportDetailPage = (name: string) => definePage(name, makeReportDetailPage, ReportDetailView);

/**
 * The three pages share their behaviour and differ in the name they are defined with. Their common
 * type lets `ReportPage` take whichever one fits as a parameter.
 */
export const ReportPostDetailPage = reportDetailPage('ReportPostDetailPage');
export const ReportCommentDetailPage = reportDetailPage('ReportCommentDetailPage');
export const ReportUserDetailPage = reportDetailPage('ReportUserDetailPage');

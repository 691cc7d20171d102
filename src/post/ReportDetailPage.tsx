import { StyleSheet, TextInput, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { showFailureAlert } from '../core/failureAlert';
import { startQuestion } from '../core/lateAnswers';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { dismissKeyboard } from '../platform/keyboard';
import { os } from '../platform/os';
import { isOnTop } from '../shell/isOnTop';
import { FieldsScrollView } from '../ui/FieldsScrollView';
import { Icon } from '../ui/Icon';
import { NavigationHeader } from '../ui/NavigationHeader';
import { showNotice } from '../ui/notice';
import { SelectModal } from '../ui/SelectModal';
import { table } from '../ui/styles/table';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { useKeyboardRise } from '../ui/useKeyboardRise';
import { sendReport } from './postQueries';
import { harms } from './reports';
import type { Reason, Report } from './reports';

interface Props {
  report: Report;
  reason: Reason;
}

export function makeReportDetailPage({ report, reason }: Props) {
  const { actions, modal, routes } = nodeIndex;
  return createNode({
    state: { subtype: '', description: '', isSending: false },

    componentDidMount() {
      actions.log('page_loaded', { ...report.keys });
    },

    chooseSubtype() {
      dismissKeyboard();
      modal.openModalWithComponent(SelectModal<string>, {
        title: '피해 종류',
        options: harms,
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
      if (this.state.isSending) return;
      const isWanted = startQuestion();
      const { subtype, description } = this.state;
      this.setState({ isSending: true });
      try {
        const isTaken = await sendReport(report, reason.type, {
          subtype,
          description,
          ...report.about,
        });
        if (!isWanted()) return;
        actions.log(...report.reportedEvent);
        if (isTaken) {
          report.taken?.();
          showNotice('신고되었습니다', '검토 후에 조치하도록 하겠습니다. 감사합니다.', this.leave);
        } else {
          showNotice('', '에러가 발생했습니다.');
        }
      } catch (error) {
        if (isWanted()) showFailureAlert(error);
      } finally {
        this.setState({ isSending: false });
      }
    },

    /** Back to where the report began. */
    leave() {
      if (isOnTop(this)) routes.rootBack(2);
    },
  });
}

function ReportDetailView({
  page,
  reason,
}: Props & { page: ReturnType<typeof makeReportDetailPage> }) {
  const { actions, routes } = nodeIndex;
  const { subtype, description, isSending } = useNode(page);
  const { rise } = useKeyboardRise(0);
  const harm = harms.find(({ value }) => value === subtype);
  return (
    <View style={table.pageBackground}>
      <NavigationHeader
        title="신고하기"
        onPressBack={() => actions.do(routes.rootBack, 'button_pressed:back')}
        submitText="보내기"
        submitButtonEnabled={!isSending}
        onPressSubmitText={() => void page.submit()}
      />
      <FieldsScrollView
        style={{ marginBottom: rise }}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode={os === 'ios' ? 'on-drag' : 'none'}
      >
        <Text style={table.sectionTitleText}>신고 유형</Text>
        <View style={[table.sectionBlock, styles.row]}>
          <Text style={table.plainText}>{reason.label}</Text>
        </View>
        {reason.type === 'harmful' && (
          <>
            <Text style={table.sectionTitleText}>세부 항목</Text>
            <Touchable style={[table.sectionBlock, styles.row]} onPress={page.chooseSubtype}>
              <Text style={[table.plainText, styles.choice, !harm && styles.notChosen]}>
                {harm?.label ?? '선택하세요'}
              </Text>
              <Icon name="navigation/more_down" size={20} color={color.gray600} />
            </Touchable>
          </>
        )}
        <Text style={table.sectionTitleText}>상세 내용</Text>
        <View style={table.sectionTextInputBlock}>
          <TextInput
            aria-label="상세 내용"
            style={styles.description}
            value={description}
            onChangeText={page.updateDescription}
            placeholder="신고할 내용을 입력하세요."
            placeholderTextColor={color.gray500}
            autoCorrect={false}
            enablesReturnKeyAutomatically
            multiline
            lineBreakStrategyIOS="hangul-word"
            textAlignVertical="top"
          />
        </View>
        <View style={styles.end} />
      </FieldsScrollView>
    </View>
  );
}

/** The reporter's own words, and off it goes. */
const reportDetailPage = (name: string) => definePage(name, makeReportDetailPage, ReportDetailView);

export const ReportPostDetailPage = reportDetailPage('ReportPostDetailPage');
export const ReportCommentDetailPage = reportDetailPage('ReportCommentDetailPage');

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', padding: 16, paddingVertical: 20 },
  choice: { flex: 1 },
  notChosen: { color: color.gray500 },
  description: { ...typography.body, height: 88, paddingVertical: 3, paddingHorizontal: 0 },
  end: { height: 20 },
});

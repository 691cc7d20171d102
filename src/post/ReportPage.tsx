import { ScrollView, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { Icon } from '../ui/Icon';
import { NavigationHeader } from '../ui/NavigationHeader';
import { table } from '../ui/styles/table';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { ReportCommentDetailPage, ReportPostDetailPage } from './ReportDetailPage';
import type { Report } from './reports';

interface Props {
  report: Report;
}

const makeReportPage = ({ report }: Props) =>
  createNode({
    state: {},
    componentDidMount() {
      nodeIndex.actions.log('page_loaded', { ...report.keys });
    },
  });

/** Asks what is wrong with a post or comment. */
const reportPage = (name: string, DetailPage: typeof ReportPostDetailPage) =>
  definePage(name, makeReportPage, ({ report }: Props) => {
    const { actions, routes } = nodeIndex;
    return (
      <View style={table.pageBackground}>
        <NavigationHeader
          title="신고하기"
          onPressCancel={() => actions.do(routes.rootBack, 'button_pressed:cancel')}
        />
        <ScrollView>
          <Text style={table.sectionGuidingText}>{report.question}</Text>
          {report.reasons.map(reason => (
            <Touchable
              key={reason.type}
              style={table.rowTouchableHighlight}
              onPress={() => routes.rootRoute(DetailPage, 'PushFromRight', { report, reason })}
            >
              <View style={table.rowTouchableHighlightInnerContainer}>
                <Text style={[table.plainText, { flex: 1 }]}>{reason.text}</Text>
                <Icon name="navigation/more_right" size={20} color={color.gray500} />
              </View>
            </Touchable>
          ))}
          <View style={{ height: 20 }} />
        </ScrollView>
      </View>
    );
  });

export const ReportPostPage = reportPage('ReportPostPage', ReportPostDetailPage);
export const ReportCommentPage = reportPage('ReportCommentPage', ReportCommentDetailPage);

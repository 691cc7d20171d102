/*
 * Lists the reasons for a report and leads to the page that asks for details. The `report` object
 * supplies the question and the reasons, and is passed on unchanged together with the chosen
 * reason.
 */
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { Form } from '../ui/form/Form';
import { LinkRow } from '../ui/form/LinkRow';
import { Section } from '../ui/form/Section';
import {
  ReportCommentDetailPage,
  ReportPostDetailPage,
  ReportUserDetailPage,
} from './ReportDetailPage';
import type { Report } from './reports';

interface Props {
  report: Report;
}

/**
 * The node keeps no state, because a choice leads straight to the next page. It exists to log that
 * the page was loaded.
 */
const makeReportPage = ({ report }: Props) =>
  createNode({
    state: {},
    componentDidMount() {
      nodeIndex.actions.log('page_loaded', { ...report.eventParams });
    },
  });

/** Asks for the reason to report a post, comment or user. */
const reportPage = (name: string, DetailPage: typeof ReportPostDetailPage) =>
  definePage(name, makeReportPage, ({ report }: Props) => {
    // `reason.type` is the key of a row, so the types have to be unique within a report.
    // Cancelling goes through `rootBack`, matching the `rootRoute` that opens the next page.
    const { actions, routes } = nodeIndex;
    return (
      <Form
        title="신고하기"
        onPressCancel={() => actions.do(routes.rootBack, 'button_pressed:cancel')}
      >
        <Section question={report.question}>
          {report.reasons.map(reason => (
            <LinkRow
              key={reason.type}
              text={reason.text}
              isWhole
              onPress={() => routes.rootRoute(DetailPage, 'PushFromRight', { report, reason })}
            />
          ))}
        </Section>
      </Form>
    );
  });

/**
 * Each page is paired with the detail page for the same kind of subject.
 */
export const ReportPostPage = reportPage('ReportPostPage', ReportPostDetailPage);
export const ReportCommentPage = reportPage('ReportCommentPage', ReportCommentDetailPage);
export const ReportUserPage = reportPage('ReportUserPage', ReportUserDetailPage);

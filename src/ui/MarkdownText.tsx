import { StyleSheet } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { basicMarkdownToText } from '../util/markdown';
import type { MarkdownRun } from '../util/markdown';
import { table } from './styles/table';
import { Text } from './Text';
import { TouchableText } from './TouchableText';
import { color, size, typography } from './theme';

/** Renders basic Markdown, with one Text per paragraph. Its links open within the consent pages. */
export function MarkdownText({ text }: { text: string | null }) {
  return basicMarkdownToText(text).map(({ isHeading, runs }, index) => (
    <Text key={index} style={isHeading ? [table.sectionTitleText, styles.heading] : styles.body}>
      {runs.map((run, position) => {
        const { address } = run;
        if (address === undefined) return run.text;
        return (
          <TouchableText
            key={position}
            accessibilityRole="link"
            suppressHighlighting
            style={styles.link}
            onPress={() => openLink(address, linkNumber(runs, run))}
          >
            {run.text}
          </TouchableText>
        );
      })}
    </Text>
  ));
}

/** The number of a link in its paragraph, starting at 1. */
const linkNumber = (runs: MarkdownRun[], link: MarkdownRun) =>
  runs.filter(({ address }) => address !== undefined).indexOf(link) + 1;

function openLink(address: string, number: number): void {
  const { actions, serviceAgreement } = nodeIndex;
  actions.do(() => serviceAgreement.showWebView(address), `link_pressed:${number}`);
}

const styles = StyleSheet.create({
  heading: { marginVertical: size.cardVerticalPadding },
  body: { ...typography.body, marginHorizontal: size.pageHorizontalPadding, marginBottom: 21 },
  link: { color: color.orange550, textDecorationLine: 'underline' },
});

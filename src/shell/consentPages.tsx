import { createRef, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import type { PageComponent } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { onBackButton } from '../platform/backButton';
import { ScrollView } from '../ui/lists/ScrollView';
import { Text } from '../ui/Text';
import type { LoginUserRecord } from '../util/records';
import { MarkdownText } from '../ui/MarkdownText';
import { Navigator } from '../ui/navigation/Navigator';
import type { NavigatorHandle } from '../ui/navigation/Navigator';
import { buttonLarge } from '../ui/styles/buttonLarge';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

type Summary = keyof Pick<
  LoginUserRecord,
  'serviceTermsSummary' | 'privacyPolicySummary' | 'locationAgreementSummary'
>;

interface ConsentProps {
  summary: Summary;
  accept: () => Promise<void>;
}

/** The document's summary from the server, and the button to accept it. */
function ConsentView({ summary, accept }: ConsentProps) {
  const text = useNode(nodeIndex.login, ({ user }) => user?.[summary] ?? null);
  const { statusBarHeight, statusBarHeightBottomMargin, bottomBarHeight } = nodeIndex.device.state;
  const isSending = useRef(false);

  async function acceptOnce() {
    if (isSending.current) return;
    isSending.current = true;
    await accept();
    isSending.current = false;
  }

  return (
    <View
      style={[
        styles.page,
        {
          paddingTop: statusBarHeight + statusBarHeightBottomMargin,
          paddingBottom: bottomBarHeight,
        },
      ]}
    >
      <ScrollView style={styles.summary} contentContainerStyle={styles.summaryContent}>
        <MarkdownText text={text} />
      </ScrollView>
      <View style={[buttonLarge.outerContainer, styles.buttonRow]}>
        <Touchable
          style={styles.button}
          pressedStyle={styles.pressed}
          onPress={() => void acceptOnce()}
        >
          <Text maxFontSizeMultiplier={1} style={[buttonLarge.text, styles.buttonText]}>
            동의하고 앱 시작하기
          </Text>
        </Touchable>
      </View>
    </View>
  );
}

const DefaultPage: PageComponent<ConsentProps> = Object.assign(ConsentView, {
  getName: () => 'DefaultPage',
});

const makeConsentPage = () =>
  createNode({
    state: {},
    stack: createRef<NavigatorHandle>(),
    unsubscribe: () => {},

    componentDidMount() {
      nodeIndex.serviceAgreement.setRootNavigator(this.stack.current!);
      this.unsubscribe = onBackButton(this.closeDocument);
    },
    componentWillUnmount() {
      this.unsubscribe();
    },
    /** Returns false when no document is open: the back button then leaves the app. */
    closeDocument() {
      const isOpen = this.stack.current!.getCurrentRoutes().length > 1;
      if (isOpen) nodeIndex.serviceAgreement.back();
      return isOpen;
    },
  });

/** Creates a page that replaces the whole app, with its own stack for the links in the document. */
function consentPage(name: string, summary: Summary, accept: () => Promise<void>) {
  const route = { component: DefaultPage, passProps: { summary, accept } };
  return definePage(name, makeConsentPage, ({ page }) => (
    <Navigator ref={page.stack} initialRoute={route} />
  ));
}

export const AcceptServiceTermsPage = consentPage(
  'AcceptServiceTermsPage',
  'serviceTermsSummary',
  () => nodeIndex.login.acceptServiceTerms(),
);
export const AcceptPrivacyPolicyPage = consentPage(
  'AcceptPrivacyPolicyPage',
  'privacyPolicySummary',
  () => nodeIndex.login.acceptPrivacyPolicy(),
);
export const AcceptLocationAgreementPage = consentPage(
  'AcceptLocationAgreementPage',
  'locationAgreementSummary',
  () => nodeIndex.login.acceptLocationAgreement(),
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  summary: { flex: 1 },
  summaryContent: { paddingTop: size.cardVerticalPadding },
  buttonRow: { flexDirection: 'row' },
  button: {
    ...buttonLarge.touchableHighlight,
    paddingVertical: size.componentVerticalPadding + 6,
    borderColor: color.orange300,
  },
  pressed: { backgroundColor: color.gray150 },
  buttonText: { color: color.orange500 },
});

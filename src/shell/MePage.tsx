import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { Button } from '../ui/Button';
import { NavigationHeader } from '../ui/NavigationHeader';
import { color, size, typography } from '../ui/theme';

/** People whom the sandbox knows. */
const TEST_USERS = [
  { mobileNumber: '01000000001', label: '로그인' },
  { mobileNumber: '01000000002', label: '다른 사용자로 로그인' },
  { mobileNumber: '01000000003', label: '약관 동의 전인 사용자로 로그인' },
];
const CONFIRMATION_NUMBER = '0000';

const makeMePage = () =>
  createNode({
    state: { isLoggingIn: false },

    componentDidMount() {
      nodeIndex.actions.log('page_loaded');
    },

    async logIn(mobileNumber: string) {
      if (this.state.isLoggingIn) return;
      this.setState({ isLoggingIn: true });
      const { login } = nodeIndex;
      try {
        await login.login('82', mobileNumber, CONFIRMATION_NUMBER);
        login.checkLoginStatus();
      } catch (error) {
        showFailureAlert(error);
      }
      this.setState({ isLoggingIn: false });
    },
  });

/** The me tab until profiles and settings are built: logging in with a test user, and out again. */
function MeView({ page }: { page: ReturnType<typeof makeMePage> }) {
  const { isLoggingIn } = useNode(page);
  const { user, status } = useNode(nodeIndex.login);
  return (
    <View style={styles.page}>
      <NavigationHeader title="내 정보" />
      <ScrollView contentContainerStyle={styles.content}>
        {user ? (
          <>
            <Text style={styles.name}>{user.name}</Text>
            <Text style={styles.text}>@{user.login}</Text>
            <Button
              text="로그아웃"
              enabled={status !== 'LOGGING_OUT'}
              onPress={nodeIndex.login.logout}
            />
          </>
        ) : (
          <>
            <Text style={styles.text}>시험용 계정으로 로그인할 수 있어요.</Text>
            {TEST_USERS.map(({ mobileNumber, label }) => (
              <Button
                key={mobileNumber}
                text={label}
                enabled={!isLoggingIn}
                onPress={() => void page.logIn(mobileNumber)}
              />
            ))}
          </>
        )}
      </ScrollView>
    </View>
  );
}

export const MePage = definePage('MePage', makeMePage, MeView);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  content: { padding: size.pageHorizontalPadding, paddingTop: 48, gap: 12 },
  name: { ...typography.titlePrimary, textAlign: 'center' },
  text: { ...typography.body, color: color.gray700, textAlign: 'center' },
});

import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { LoginHomeView } from '../profile/LoginHomeView';
import { Button } from '../ui/Button';
import { NavigationHeader } from '../ui/NavigationHeader';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';

const makeMePage = () =>
  createNode({
    state: {},
    componentDidMount() {
      nodeIndex.actions.log('page_loaded');
    },
  });

/** The me tab; until profiles and settings are built, a user finds only the way out here. */
function MeView() {
  const { user, status } = useNode(nodeIndex.login);
  if (!user) return <LoginHomeView />;
  return (
    <View style={styles.page}>
      <NavigationHeader title="내 정보" />
      <View style={styles.content}>
        <Text style={styles.name}>{user.name}</Text>
        <Text style={styles.text}>@{user.login}</Text>
        <Button
          text="로그아웃"
          enabled={status !== 'LOGGING_OUT'}
          onPress={nodeIndex.login.logout}
        />
      </View>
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

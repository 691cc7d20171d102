/*
 * Defines a page with a back button and a button to log out. The page's own node holds no state;
 * what the view shows depends on the shared `login` node.
 */
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { Button } from '../ui/Button';
import { NavigationHeader } from '../ui/NavigationHeader';
import { color, size } from '../ui/theme';

const makeSettingPage = () =>
  createNode({
    state: {},
    // Logs the page once its node has mounted, not on each render.
    componentDidMount() {
      nodeIndex.actions.log('page_loaded');
    },
  });

/** Until the settings are built, only the way out. */
function SettingView() {
  const { actions, login, routes } = nodeIndex;
  // Disables the button while a logout is running, so that a second press does not start another.
  // The other statuses leave it enabled.
  const status = useNode(login, state => state.status);
  return (
    <View style={styles.page}>
      <NavigationHeader
        title="설정"
        onPressBack={() => actions.do(routes.back, 'button_pressed:back')}
      />
      <View style={styles.content}>
        <Button text="로그아웃" enabled={status !== 'LOGGING_OUT'} onPress={login.logout} />
      </View>
    </View>
  );
}

export const SettingPage = definePage('SettingPage', makeSettingPage, SettingView);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  content: { padding: size.pageHorizontalPadding, paddingTop: 48 },
});

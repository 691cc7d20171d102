import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import type { PageComponent, PageTraits } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { screen } from '../platform/screen';
import { NavigationHeader } from '../ui/NavigationHeader';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';

/** Takes the page on top away, on whichever stack it lies. */
function close() {
  const { routes } = nodeIndex;
  const isOverTabs = (routes.state.rootNavigator?.getCurrentRoutes().length ?? 1) > 1;
  if (isOverTabs) routes.rootBack();
  else routes.back();
}

const makePlainPage = () =>
  createNode({
    state: {},
    componentDidMount() {
      nodeIndex.actions.log('page_loaded');
    },
  });

/** A page with nothing but its name, for one that is still to be built. */
export function plainPage<Name extends string>(
  name: Name,
  title: string,
  traits: PageTraits = {},
): Record<Name, PageComponent<object>> {
  const PlainView = () => (
    <View style={styles.page}>
      <NavigationHeader title={title} onPressBack={close} />
      {traits.hasLightClock && <View style={styles.behindClock} />}
      <View style={styles.content}>
        <Text style={styles.text}>준비 중이에요</Text>
      </View>
    </View>
  );
  const page = definePage(name, makePlainPage, PlainView, traits);
  return { [name]: page } as Record<Name, PageComponent<object>>;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  behindClock: {
    position: 'absolute',
    zIndex: 2,
    top: 0,
    right: 0,
    left: 0,
    height: screen.statusBarHeight,
    backgroundColor: color.gray700,
  },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { ...typography.bodySecondary, color: color.gray700 },
});

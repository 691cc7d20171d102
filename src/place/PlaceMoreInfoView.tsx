import { StyleSheet, View } from 'react-native';
import { useNode } from '../core/useNode';
import { ActivityIndicatorLarge } from '../ui/ActivityIndicatorLarge';
import { ErrorViewHome } from '../ui/ErrorViewHome';
import { color } from '../ui/theme';
import type { PlacePageNode } from './makePlacePage';

/** Menu, photos, map and ratings; until they have come, how the load goes. */
export function PlaceMoreInfoView({ page }: { page: PlacePageNode }) {
  const { loadingStatus, errorStatusMessage } = useNode(page);
  if (loadingStatus === 'LOADED') return null;
  if (loadingStatus === 'LOADING') {
    return (
      <View style={styles.busy}>
        <ActivityIndicatorLarge color={color.gray500} />
      </View>
    );
  }
  return (
    <ErrorViewHome
      errorType={loadingStatus}
      errorMessage={errorStatusMessage}
      retry={() => void page.refresh()}
    />
  );
}

const styles = StyleSheet.create({
  busy: {
    alignItems: 'center',
    justifyContent: 'center',
    height: 98,
    backgroundColor: color.background,
  },
});

import { StyleSheet, View } from 'react-native';
import type { WebPageProps } from './types';

export function WebPage({ url, style, onLoad, onError }: WebPageProps) {
  return (
    <View style={[styles.page, style]}>
      <iframe
        src={url}
        title={url}
        sandbox="allow-scripts allow-forms allow-popups"
        style={frame}
        onLoad={onLoad}
        onError={onError}
      />
    </View>
  );
}

const frame = { flex: 1, border: 0 };
const styles = StyleSheet.create({ page: { flex: 1 } });

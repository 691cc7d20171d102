import type { StyleProp, ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

type Props = {
  url: string;
  style?: StyleProp<ViewStyle>;
  onLoad?: () => void;
  onError?: () => void;
};

export function WebPage({ url, style, onLoad, onError }: Props) {
  return (
    <WebView
      source={{ uri: url }}
      style={style}
      {...(onLoad && { onLoad })}
      {...(onError && { onError })}
    />
  );
}

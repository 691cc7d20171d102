import { StyleSheet, View } from 'react-native';
import { login } from '../ui/styles/login';
import { Text } from '../ui/Text';

/** The heading of a signup page, with an explanation. */
export function FormHeading({ title, text }: { title: string; text: string }) {
  return (
    <View style={login.guidingTextContainer}>
      <Text role="heading" style={login.guidingText}>
        {title}
      </Text>
      <Text style={[login.additionalText, styles.text]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ text: { marginBottom: 0 } });

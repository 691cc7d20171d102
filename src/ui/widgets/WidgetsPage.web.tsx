import { useEffect, useState } from 'react';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../../core/nodeIndex';
import { onBackButton } from '../../platform/backButton';
import { addressParameter } from '../../platform/preview/addressParameter';
import { LinkRow } from '../form/LinkRow';
import { ScrollView } from '../lists/ScrollView';
import { NavigationHeader } from '../navigation/NavigationHeader';
import { color } from '../theme';
import { controls } from './controls';
import { gestures } from './gestures';
import { map } from './map';
import { pictures } from './pictures';

type Samples = Record<string, ComponentType>;

const groups: Samples = { ...controls, ...gestures, ...map, ...pictures };

/**
 * Shows every widget in its states, for developers and the browser tests. It opens with
 * `?page=widgets`, or with `&widget=…` for a single one.
 */
export function WidgetsPage() {
  const [opened, setOpened] = useState(addressParameter('widget'));
  const Sample = groups[opened ?? ''];
  useEffect(() => onBackButton(() => goBack(setOpened)), []);

  if (opened !== null && Sample) {
    return (
      <View style={styles.page}>
        <NavigationHeader title={opened} onPressBack={() => setOpened(null)} />
        <Sample />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <NavigationHeader title="위젯" />
      <ScrollView>
        {Object.keys(groups).map(name => (
          <LinkRow key={name} text={name} onPress={() => setOpened(name)} />
        ))}
      </ScrollView>
    </View>
  );
}

/** Closes popups first, like the app itself. */
function goBack(setOpened: (name: null) => void): boolean {
  const { modal } = nodeIndex;
  if (modal.state.isOpen2) modal.close2();
  else if (modal.state.isOpen) modal.close();
  else setOpened(null);
  return true;
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.background } });

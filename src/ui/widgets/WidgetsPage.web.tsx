import { useState } from 'react';
import type { ComponentType } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { addressParameter } from '../../platform/preview/addressParameter';
import { NavigationHeader } from '../NavigationHeader';
import { table } from '../styles/table';
import { color } from '../theme';
import { Touchable } from '../Touchable';
import { controls } from './controls';
import { gestures } from './gestures';
import { map } from './map';
import { pictures } from './pictures';

export type Samples = Record<string, ComponentType>;

const groups: Samples = { ...controls, ...gestures, ...map, ...pictures };

/**
 * Every widget in its states, to look at and for the browser tests: `?page=widgets`, or with
 * `&widget=…` just one.
 */
export function WidgetsPage() {
  const [opened, setOpened] = useState(addressParameter('widget'));
  const Sample = groups[opened ?? ''];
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
          <Touchable
            key={name}
            style={table.rowTouchableHighlight}
            pressedStyle={{ backgroundColor: color.onPress }}
            onPress={() => setOpened(name)}
          >
            <View style={table.rowTouchableHighlightInnerContainer}>
              <Text style={table.plainText}>{name}</Text>
            </View>
          </Touchable>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.background } });

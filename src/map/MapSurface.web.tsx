import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MapEngine } from './MapEngine';
import { createBrowserMap } from './preview/browserMap';

/** The preview's map: a fictional city on a canvas, with buttons over it as pins. */
export function MapSurface({ engine }: { engine: MapEngine }) {
  const frame = useRef<View>(null);
  useLayoutEffect(
    () => createBrowserMap(frame.current as unknown as HTMLElement, engine),
    [engine],
  );
  return <View ref={frame} style={styles.frame} />;
}

const styles = StyleSheet.create({ frame: { flex: 1 } });

import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { os } from '../platform/os';
import { fixFontWeight } from '../ui/fixFontWeight';
import { elevation } from '../ui/theme';
import type { Slide } from './welcomeSlides';

interface Props {
  slide: Slide;
  isLast: boolean;
  /** Lies over the slide. */
  children: ReactNode;
}

export function WelcomeSlide({ slide, isLast, children }: Props) {
  const { screenWidth } = nodeIndex.device.state;
  const { title, body, heights } = slide;
  const height = (screenWidth * heights[os]) / 1170;
  return (
    <View style={{ width: screenWidth }}>
      <View style={[styles.texts, { marginLeft: screenWidth * 0.125 }, isLast && styles.lastTexts]}>
        <Text allowFontScaling={false} style={[styles.title, styles.firstTitle]}>
          {title[0]}
        </Text>
        <Text allowFontScaling={false} style={[styles.title, styles.secondTitle]}>
          {title[1]}
        </Text>
        {body.map((line, number) => (
          <Text
            key={line}
            allowFontScaling={false}
            style={[styles.body, number < body.length - 1 && styles.upperBody]}
          >
            {line}
          </Text>
        ))}
      </View>
      <View style={[styles.picture, !isLast && elevation.elevationSplash]}>
        <View style={{ width: screenWidth, height }} />
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  texts: {},
  lastTexts: { marginBottom: 28 },
  title: { ...fixFontWeight('800'), fontSize: os === 'ios' ? 32 : 29, color: '#000000' },
  firstTitle: { marginBottom: 5 },
  secondTitle: { marginBottom: 14 },
  body: { ...fixFontWeight('400'), fontSize: os === 'ios' ? 16 : 15, color: '#000000' },
  upperBody: { marginBottom: 4 },
  picture: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', overflow: 'hidden' },
});

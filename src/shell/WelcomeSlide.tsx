import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { os } from '../platform/os';
import { screen } from '../platform/screen';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Text } from '../ui/Text';
import { elevation } from '../ui/theme';
import type { Slide } from './welcomeSlides';

interface Props {
  slide: Slide;
  isLast: boolean;
  /** Rendered above the slide. */
  children: ReactNode;
}

export function WelcomeSlide({ slide, isLast, children }: Props) {
  const { screenWidth } = nodeIndex.device.state;
  const { title, body, picture } = slide;
  const { image, height } = picture[os];
  const pictureSize = { width: screenWidth, height: (screenWidth * height) / 1170 };
  return (
    <View style={[styles.slide, { width: screenWidth }]}>
      <View style={[{ marginLeft: screenWidth * 0.125 }, isLast && styles.lastTexts]}>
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
      <View style={styles.picture}>
        <Image
          source={image}
          resizeMode="contain"
          style={[styles.image, pictureSize, !isLast && elevation.elevationSplash]}
        />
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  slide: { height: '100%' },
  lastTexts: { marginBottom: 28 },
  title: {
    ...fixFontWeight('800'),
    // Smaller on narrow phones, where a line would wrap.
    fontSize: Math.min(os === 'ios' ? 32 : 29, screen.width * 0.086),
    color: '#000000',
  },
  firstTitle: { marginBottom: 5 },
  secondTitle: { marginBottom: 14 },
  body: { ...fixFontWeight('400'), fontSize: os === 'ios' ? 16 : 15, color: '#000000' },
  upperBody: { marginBottom: 4 },
  picture: { flex: 1, alignItems: 'center', overflow: 'hidden' },
  /** Aligned to the bottom. If the texts leave too little space, its lower end is clipped. */
  image: {
    marginTop: 'auto',
    flexShrink: 0,
    overflow: 'visible', // otherwise iOS clips the picture's shadow
  },
});

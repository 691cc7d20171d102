import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { iconPaths, type IconName } from '../../img/icons';
import { itemIconImagesBackground } from '../../img/itemTypePictures';
import { placeIconImagesBackground } from '../../img/placeTypePictures';
import { Icon } from '../Icon';
import { ScrollView } from '../lists/ScrollView';
import { Logo } from '../Logo';
import { Star } from '../ratings/Star';
import { Text } from '../Text';
import { color, typography } from '../theme';

function Tile({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.tile}>
      {children}
      <Text style={styles.name}>{name.replaceAll(/[/_]/g, '$&\u200b')}</Text>
    </View>
  );
}

/** All icons with their names. */
function Icons() {
  const names = Object.keys(iconPaths) as IconName[];
  return (
    <ScrollView contentContainerStyle={styles.tiles}>
      {names.map(name => (
        <Tile key={name} name={name}>
          <Icon name={name} size={32} color={color.gray800} />
        </Tile>
      ))}
    </ScrollView>
  );
}

function TypePictures() {
  const pictures = [
    ...Object.entries(placeIconImagesBackground),
    ...Object.entries(itemIconImagesBackground).slice(0, 1),
  ];
  return (
    <ScrollView contentContainerStyle={styles.tiles}>
      {pictures.map(([name, source]) => (
        <Tile key={name} name={name}>
          <Image source={source} style={styles.picture} />
        </Tile>
      ))}
    </ScrollView>
  );
}

function Logos() {
  return (
    <View style={styles.logos}>
      <Logo kind="word" height={36} />
      <Logo kind="tagline" height={80} />
      <View style={styles.round}>
        <Logo kind="icon" height={48} />
      </View>
      <View style={styles.stars}>
        {([0, 0.25, 0.5, 0.75, 1] as const).map(filled => (
          <Star key={filled} filled={filled} size={40} />
        ))}
      </View>
    </View>
  );
}

export const pictures = { 아이콘: Icons, '종류 그림': TypePictures, 로고: Logos };

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', padding: 8 },
  tile: { width: '25%', alignItems: 'center', padding: 8 },
  name: { ...typography.subSecondary, fontSize: 10, textAlign: 'center' },
  picture: { width: 64, height: 64 },
  logos: { alignItems: 'center', gap: 32, padding: 32 },
  round: { borderRadius: 24, overflow: 'hidden' },
  stars: { flexDirection: 'row' },
});

import { View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { logoOutlines } from '../img/logoOutlines';
import { color } from './theme';

type Props = {
  /** `icon` is a square without a margin, for callers that clip it to a circle. */
  kind: 'icon' | 'word' | 'tagline';
  height: number;
};

const boxes = {
  icon: { x: -18, y: -17, width: 132, height: 132 },
  word: { x: 10, y: 4, width: 244, height: 88 },
  tagline: { x: 10, y: 4, width: 254, height: 88 },
};

export function Logo({ kind, height }: Props) {
  const { x, y, ...box } = boxes[kind];
  const width = (height * box.width) / box.height;
  const onOrange = kind === 'icon';
  return (
    <View role="img" aria-label="누비코" style={{ width, height }}>
      <Svg width={width} height={height} viewBox={`${x} ${y} ${box.width} ${box.height}`}>
        {onOrange && <Rect x={x} y={y} {...box} fill={color.orange600} />}
        <Path d={logoOutlines.pin} fill={onOrange ? color.background : color.orange600} />
        <Path d={logoOutlines.face} fill={onOrange ? color.orange600 : color.background} />
        {kind === 'word' && <Path d={logoOutlines.word} fill={color.orange600} />}
        {kind === 'tagline' && (
          <>
            <Path d={logoOutlines.smallWord} fill={color.orange600} />
            <Path d={logoOutlines.tagline} fill={color.gray700} />
          </>
        )}
      </Svg>
    </View>
  );
}

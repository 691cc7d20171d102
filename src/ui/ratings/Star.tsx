import { memo } from 'react';
import { View } from 'react-native';
import { Icon } from '../Icon';
import { color } from '../theme';

type Props = { filled: number; size: number };

/** One star of a rating, filled from the left: 0.25 is a quarter. */
export const Star = memo(function Star({ filled, size }: Props) {
  if (filled === 1) return <Icon name="action/favorite" size={size} color={color.orange600} />;
  // Within its view box of 24, the star itself reaches from 3.4 to 20.6.
  const filledWidth = (size * (3.4 + 17.2 * filled)) / 24;
  return (
    <View style={{ width: size, height: size }}>
      <Icon name="action/favorite" size={size} color={color.gray300} />
      {filled > 0 && (
        <View
          style={{ position: 'absolute', width: filledWidth, height: size, overflow: 'hidden' }}
        >
          <Icon name="action/favorite" size={size} color={color.orange600} />
        </View>
      )}
    </View>
  );
});

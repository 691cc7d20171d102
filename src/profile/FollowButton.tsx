import { PillButton } from './PillButton';

interface Props {
  followed: boolean;
  follow: () => void;
  unfollow: () => void;
  /** True if the user already follows the viewer. */
  followsMe?: boolean;
  /** A smaller font, for use beside a long text. */
  small?: boolean;
}

/** Shows whether the viewer follows a user, and toggles it. */
export function FollowButton({ followed, follow, unfollow, followsMe = false, small }: Props) {
  const variant = followed ? 'outlined' : 'filled';
  const text = followed ? '팔로잉' : followsMe ? '맞팔로우 하기' : '팔로우';
  const onPress = followed ? unfollow : follow;
  return <PillButton text={text} variant={variant} onPress={onPress} {...(small && { small })} />;
}

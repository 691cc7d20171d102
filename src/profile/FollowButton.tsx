import { PillButton } from './PillButton';

interface Props {
  followed: boolean;
  follow: () => void;
  unfollow: () => void;
  /** The user follows the viewer already. */
  followsMe?: boolean;
  /** Beside a text that needs the room. */
  small?: boolean;
}

/** Says whether the viewer follows somebody, and changes it. */
export function FollowButton({ followed, follow, unfollow, followsMe = false, small }: Props) {
  const look = followed ? 'state' : 'offer';
  const text = followed ? '팔로잉' : followsMe ? '맞팔로우 하기' : '팔로우';
  const press = followed ? unfollow : follow;
  return <PillButton text={text} look={look} onPress={press} {...(small && { small })} />;
}

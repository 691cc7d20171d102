import { useCallback, useState } from 'react';
import { View } from 'react-native';
import { List } from '../ui/List';
import type { ListProps } from '../ui/List';
import { postBlock } from '../ui/styles/postBlock';
import type { PostRecord } from '../util/records';
import { PostRow, UnfoldedPosts } from './PostRow';

type Props = Omit<ListProps<PostRecord>, 'id' | 'row' | 'separator'> & {
  /** The user whose page holds the list: there the names of the posts lead nowhere. */
  parentPageUserEid?: string;
};

/** Reviews, one below the other. */
export function PostList({ parentPageUserEid, ...list }: Props) {
  const [unfolded] = useState(() => new Set<string>());
  const row = useCallback(
    (post: PostRecord) => <PostRow post={post} parentPageUserEid={parentPageUserEid} />,
    [parentPageUserEid],
  );
  return (
    <UnfoldedPosts value={unfolded}>
      <List {...list} id={idOf} row={row} separator={Separator} />
    </UnfoldedPosts>
  );
}

const idOf = ({ eid }: PostRecord) => eid;
const Separator = () => <View style={postBlock.separator} />;

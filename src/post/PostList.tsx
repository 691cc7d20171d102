import { useCallback, useState } from 'react';
import type { ReactElement } from 'react';
import { View } from 'react-native';
import { List } from '../ui/lists/List';
import type { ListProps } from '../ui/lists/List';
import { postBlock } from '../ui/styles/postBlock';
import type { PostRecord } from '../util/records';
import { ExpandedPosts, PostRow } from './PostRow';

type Props = Omit<ListProps<PostRecord>, 'id' | 'row' | 'separator'> & {
  /** The user on whose page the list is shown. This user's name is not a link there. */
  parentPageUserEid?: string;
  /** Another element between the posts. Keep its identity, or all rows re-render. */
  block?: ReactElement | undefined;
  /** The id of the post below the block. */
  blockBefore?: string | undefined;
};

export function PostList({ parentPageUserEid, block, blockBefore, ...list }: Props) {
  const [expanded] = useState(() => new Set<string>());
  const row = useCallback(
    (post: PostRecord) => (
      <>
        {post.eid === blockBefore && (
          <>
            {block}
            <Separator />
          </>
        )}
        <PostRow post={post} parentPageUserEid={parentPageUserEid} />
      </>
    ),
    [parentPageUserEid, block, blockBefore],
  );
  return (
    <ExpandedPosts value={expanded}>
      <List {...list} id={idOf} row={row} separator={Separator} recycles />
    </ExpandedPosts>
  );
}

const idOf = ({ eid }: PostRecord) => eid;
const Separator = () => <View style={postBlock.separator} />;

import { useCallback, useState } from 'react';
import type { ReactElement } from 'react';
import { View } from 'react-native';
import { List } from '../ui/lists/List';
import type { ListProps } from '../ui/lists/List';
import { postBlock } from '../ui/styles/postBlock';
import type { PostRecord } from '../util/records';
import { PostRow, UnfoldedPosts } from './PostRow';

type Props = Omit<ListProps<PostRecord>, 'id' | 'row' | 'separator'> & {
  /** The user whose page holds the list: there the names of the posts lead nowhere. */
  parentPageUserEid?: string;
  /** Something else among them; keep the element, or every row is drawn again. */
  block?: ReactElement | undefined;
  /** The post before which it stands. */
  blockBefore?: string | undefined;
};

/** Reviews, one below the other. */
export function PostList({ parentPageUserEid, block, blockBefore, ...list }: Props) {
  const [unfolded] = useState(() => new Set<string>());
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
    <UnfoldedPosts value={unfolded}>
      <List {...list} id={idOf} row={row} separator={Separator} recycles />
    </UnfoldedPosts>
  );
}

const idOf = ({ eid }: PostRecord) => eid;
const Separator = () => <View style={postBlock.separator} />;

/*
 * Connects the node of a new review to the shared composer view and registers both as a page. The
 * node itself serves as the `composer`, and its `confirmPost` is what the view calls when the user
 * is done. The header additionally offers the saved drafts, depending on the state of the same
 * node.
 */
import { View } from 'react-native';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { navigation } from '../ui/styles/navigation';
import { Text } from '../ui/Text';
import { Touchable } from '../ui/Touchable';
import { ComposerView } from './ComposerView';
import { isWorthSaving } from './drafts';
import { makeWritePostPage } from './makeWritePostPage';

type PageNode = ReturnType<typeof makeWritePostPage>;

/** The composer of a new review. */
function WritePostView({ page }: { page: PageNode }) {
  return (
    <ComposerView
      composer={page}
      done={page.confirmPost}
      headerContent={<DraftsButton page={page} />}
    />
  );
}

/** Shown only while the composer is empty, since a draft replaces its content. */
function DraftsButton({ page }: { page: PageNode }) {
  // The selector reduces the page state to one boolean. Saved drafts must exist, and
  // `isWorthSaving` must reject the present text and photos; as soon as it accepts them, the
  // button gives way to an empty view.
  const isOffered = useNode(
    page,
    ({ savedDraftsAvailable, body, selectedPhotos: photos }) =>
      savedDraftsAvailable && !isWorthSaving({ body, photos }),
  );
  if (!isOffered) return <View />;
  return (
    <Touchable
      hitSlop={8}
      onPress={() => nodeIndex.actions.do(page.showDraftsPage, 'button_pressed:drafts')}
    >
      <Text allowFontScaling={false} style={navigation.buttonText}>
        임시보관함
      </Text>
    </Touchable>
  );
}

export const WritePostPage = definePage('WritePostPage', makeWritePostPage, WritePostView, {
  staysUnderKeyboard: true,
  swipeBackDisabled: true,
});

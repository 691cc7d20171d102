/*
 * Connects the node of makeEditPostPage to ComposerView, with update behind the done button and
 * retry behind the error view.
 */
import { definePage } from '../core/definePage';
import { ComposerView } from './ComposerView';
import { makeEditPostPage } from './makeEditPostPage';

/** Edits a published review. */
const EditPostView = ({ page }: { page: ReturnType<typeof makeEditPostPage> }) => (
  <ComposerView composer={page} done={page.update} retry={page.retry} />
);

export const EditPostPage = definePage('EditPostPage', makeEditPostPage, EditPostView, {
  staysUnderKeyboard: true,
  swipeBackDisabled: true,
});

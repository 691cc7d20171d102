import { definePage } from '../core/definePage';
import { ComposerView } from './ComposerView';
import { makeEditPostPage } from './makeEditPostPage';

/** A review that is being changed. */
const EditPostView = ({ page }: { page: ReturnType<typeof makeEditPostPage> }) => (
  <ComposerView composer={page} done={page.update} retry={page.retry} />
);

export const EditPostPage = definePage('EditPostPage', makeEditPostPage, EditPostView, {
  staysUnderKeyboard: true,
  swipeBackDisabled: true,
});

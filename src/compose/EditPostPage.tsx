import { definePage } from '../core/definePage';
import { ComposerView } from './ComposerView';
import { makeEditPostPage } from './makeEditPostPage';

/** A review that is being changed. */
const EditPostView = ({ page }: { page: ReturnType<typeof makeEditPostPage> }) => (
  <ComposerView
    composer={page}
    cancel={page.cancelButtonPressed}
    done={page.update}
    retry={page.retry}
    keepsRating={false}
  />
);

export const EditPostPage = definePage('EditPostPage', makeEditPostPage, EditPostView, {
  staysUnderKeyboard: true,
  swipeBackDisabled: true,
});

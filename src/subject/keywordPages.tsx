/*
 * Builds two linked pages for editing search keywords: an editor that lists them and a second page
 * with one text field. The editor loads the saved keywords and collects changes in its own state,
 * and only `submit` passes them to `update`, so cancelling drops them. The text of the second page
 * travels back through its `addKeywords` prop, which changes the editor's state and then closes
 * the page on top of it.
 */
import type { EventParams } from '../core/actionsNode';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { loadForm, loading } from '../shell/loadForm';
import type { Loading } from '../shell/loadForm';
import { isOnTop } from '../shell/routes/isOnTop';
import { leaveForm, sendForm } from '../shell/sendForm';
import { FieldRow } from '../ui/form/FieldRow';
import { Form } from '../ui/form/Form';
import { FormButton } from '../ui/form/FormButton';
import { Section } from '../ui/form/Section';
import { Navigator } from '../ui/navigation/Navigator';
import { KeywordCapsules } from './KeywordCapsules';
import { visibleUserKeywords, withAdditions, withRemoval, withRestored } from './keywords';
import type { Keywords } from './keywords';

interface Texts {
  /** What keywords are called here. */
  noun: string;
  placeholder: string;
  /** If true, the return key of the keyboard adds the text. */
  returnKeyAdds?: boolean;
  /** The names of the pages in usage events. */
  names: { editor: string; adding: string };
  /**
   * Logged when the page for adding opens, not when a keyword is added.
   */
  addEvent: string;
}

/** Loads and updates the keywords of a place or item. */
interface Source {
  /** The parameters of usage events. */
  eventParams: EventParams;
  /**
   * Delivers only the saved lists; the pending `added` and `removed` start empty in the editor.
   */
  load: () => Promise<Pick<Keywords, 'confirmed' | 'userKeywords'>>;
  /**
   * The same name can be in both lists: removing an existing keyword and then typing it again
   * leaves it in `removed` and in `added`.
   */
  update: (added: string[], removed: string[]) => Promise<unknown>;
}

/** Creates the pages for adding search keywords and requesting their removal. Returns the first one. */
export function keywordPages<Props extends object>(
  texts: Texts,
  sourceOf: (props: Props) => Source,
) {
  const { noun, names, addEvent } = texts;
  // Made once per call, so every editor opens the same component. `addPage` is a `const` defined
  // further down, so this function can only run after the module has been evaluated.
  const AddPage = addPage(texts);

  function makeEditorPage(props: Props) {
    const { actions, routes } = nodeIndex;
    const { eventParams, load, update } = sourceOf(props);
    // The loaded lists are left as they are and edits go to `added` and `removed`, which is why an
    // edit can be undone without loading again.
    const state: Keywords & Loading & { isSending: boolean } = {
      ...loading,
      isSending: false,
      confirmed: [],
      userKeywords: [],
      added: [],
      removed: [],
    };
    return createNode({
      state,
      componentDidMount() {
        actions.log('page_loaded', eventParams);
        // Passed as a bare reference although `load` uses `this`, so the node's methods have to
        // stay bound; the handlers given to the form below rely on that too.
        Navigator.runAfterAnimations(this.load);
      },
      load() {
        // The second argument is the function from `sourceOf`, not this method of the same name.
        void loadForm(this, load);
      },
      cancel() {
        actions.do(routes.rootBack, 'button_pressed:cancel', eventParams);
      },

      removeKeyword(name: string) {
        // Changes either `removed` or `added`. If a keyword was saved and also typed again, the
        // first press marks the saved one and the second discards the new one.
        this.setState(withRemoval(this.state, name));
      },
      reviveKeyword(name: string) {
        this.setState(withRestored(this.state, name));
      },
      addKeywords(text: string) {
        // Splits at whitespace, so "a b" adds two keywords. Duplicates are kept.
        this.setState(withAdditions(this.state, text));
        routes.rootBack();
      },
      showAddKeywordPage() {
        actions.log(addEvent, eventParams);
        routes.rootRoute(AddPage, 'PushFromRight', { addKeywords: this.addKeywords });
      },

      async submit() {
        actions.log('button_pressed:done', eventParams);
        // Taken before sending. Edits replace these arrays instead of changing them, so a later
        // edit does not alter what this call sends.
        const { added, removed } = this.state;
        await sendForm(
          this,
          () => update(added, removed),
          () => leaveForm(this),
        );
      },
    });
  }

  return definePage(names.editor, makeEditorPage, ({ page }) => {
    // Takes the status fields out, so that the rest can be passed on as `Keywords`.
    const { loadingStatus, errorMessage, isSending, ...keywords } = useNode(page);
    // Their combined length enables the submit button: adding "a" and discarding it again brings
    // it back to 0.
    const { confirmed, added, removed } = keywords;
    return (
      <Form
        title={`검색 ${noun}`}
        onPressCancel={page.cancel}
        submitButtonEnabled={added.length + removed.length > 0}
        onPressSubmit={() => void page.submit()}
        loadingStatus={loadingStatus}
        errorMessage={errorMessage}
        retry={page.load}
        isSending={isSending}
      >
        <KeywordCapsules title={`누비코 확정 ${noun}`} keywords={confirmed} />
        <KeywordCapsules
          title={`사용자 ${noun}`}
          keywords={visibleUserKeywords(keywords)}
          isAccented
          action="삭제"
          icon="navigation/close"
          onPress={page.removeKeyword}
        />
        <KeywordCapsules
          title={`삭제할 ${noun}`}
          keywords={removed}
          action="되살리기"
          icon="action/plus"
          onPress={page.reviveKeyword}
        />
        <FormButton text={`${noun} 추가`} icon="action/plus" onPress={page.showAddKeywordPage} />
      </Form>
    );
  });
}

interface AddProps {
  /** Called with the text. Closes the page. */
  addKeywords: (text: string) => void;
}

/**
 * The node holds only the typed text; `addKeywords` is used by the view alone.
 */
const makeAddPage = (_props: AddProps) =>
  createNode({
    state: { value: '' },
    componentDidMount() {
      nodeIndex.actions.log('page_loaded');
    },
  });

/**
 * Without `returnKeyAdds`, `false` is spread into the field, which adds no `onSubmitEditing`, and
 * only the button adds the text.
 */
const addPage = ({ noun, placeholder, returnKeyAdds = false, names }: Texts) =>
  definePage(names.adding, makeAddPage, ({ page, addKeywords }) => {
    const { value } = useNode(page);
    const { actions, routes } = nodeIndex;
    function add() {
      // The return key does not go through the button's check for blank text. Blank text yields no
      // keywords in the editor, but still closes the page.
      if (isOnTop(page)) addKeywords(page.state.value); // otherwise a double tap would add it twice
    }
    return (
      <Form
        title={`${noun} 추가`}
        onPressBack={() => actions.do(routes.rootBack, 'button_pressed:back')}
      >
        <Section>
          <FieldRow
            value={value}
            onChangeText={text => page.setState({ value: text })}
            placeholder={placeholder}
            autoFocus
            enablesReturnKeyAutomatically
            {...(returnKeyAdds && { onSubmitEditing: add })}
          />
        </Section>
        <FormButton
          text="추가하기"
          icon="action/plus"
          isMain
          enabled={value.trim() !== ''}
          onPress={() => actions.do(add, 'button_pressed:add', { tag: page.state.value })}
        />
      </Form>
    );
  });

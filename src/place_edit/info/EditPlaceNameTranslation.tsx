/*
 * Edits the name and branch of a place in a single language. The node keeps both in its state
 * while the user types, and `saveWithBack` returns them together with the language code.
 */
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { Form } from '../../ui/form/Form';
import { Section } from '../../ui/form/Section';
import { NameRows } from './NameRows';

interface Props {
  title: string;
  languageCode: string;
  name: string;
  branch: string;
  /** Called with the translation when the page closes. */
  update: (languageCode: string, name: string, branch: string) => void;
}

function makeEditPlaceNameTranslation({ languageCode, name, branch, update }: Props) {
  const { actions, routes } = nodeIndex;
  // The initial values are copied into the state, so the caller's data stays unchanged until
  // `update` is called.
  return createNode({
    state: { name, branch },
    componentDidMount() {
      actions.log('page_loaded');
    },
    saveWithBack() {
      // Returning the code lets a caller use one update function for all its languages. Emptied
      // fields are returned as empty strings.
      update(languageCode, this.state.name, this.state.branch);
    },
    done() {
      actions.do(routes.rootBack, 'button_pressed:done', { language_code: languageCode });
    },
  });
}

interface ViewProps extends Props {
  page: ReturnType<typeof makeEditPlaceNameTranslation>;
}

function EditPlaceNameTranslationView({ page, title, name }: ViewProps) {
  // The state holds just the name and branch, so it can go to `NameRows` whole. Autofocus looks at
  // the initial name and is on if that was blank.
  const names = useNode(page);
  return (
    <Form title={title} onPressBack={page.done}>
      <Section>
        <NameRows names={names} update={page.setState} autoFocus={name.trim() === ''} />
      </Section>
    </Form>
  );
}

/** Edits the name of a place in one foreign language. */
export const EditPlaceNameTranslation = definePage(
  'EditPlaceNameTranslation',
  makeEditPlaceNameTranslation,
  EditPlaceNameTranslationView,
);

/*
 * Lets the user edit a name, branch and alternative name on a page of its own. The node works on a
 * copy of the names it was given, and `saveWithBack` hands the edited copy to the caller.
 */
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { useNode } from '../../core/useNode';
import { FieldRow } from '../../ui/form/FieldRow';
import { Form } from '../../ui/form/Form';
import { Section } from '../../ui/form/Section';
import { subForm } from '../subForm';
import { NameRows } from './NameRows';
import type { PlaceNames } from './nameTexts';

type Names = Pick<PlaceNames, 'name' | 'branch' | 'altName'>;

interface Props {
  names: Names;
  /** Called with the names when the page closes. */
  update: (names: Names) => void;
}

function makeEditPlaceNamePage({ names, update }: Props) {
  const { name, branch, altName } = names;
  // `subForm` is spread first, so the members below win over any of the same name in it.
  return createNode({
    ...subForm,
    state: { name, branch, altName },
    // Passes on the names as typed, without trimming or checking them.
    saveWithBack() {
      update(this.state);
    },
  });
}

interface ViewProps extends Props {
  page: ReturnType<typeof makeEditPlaceNamePage>;
}

function EditPlaceNameView({ page, names }: ViewProps) {
  // `altName` has its own row, so `NameRows` gets the other two. Its autofocus depends on the name
  // passed in, not the edited one, and so doesn't change during typing.
  const { altName, ...rest } = useNode(page);
  return (
    <Form title="이름" onPressBack={page.done}>
      <Section>
        <NameRows names={rest} update={page.setState} autoFocus={names.name.trim() === ''} />
        <FieldRow
          label="원어명"
          value={altName}
          onChangeText={text => page.setState({ altName: text })}
          placeholder="외국어 상호가 있다면 적어주세요."
          enablesReturnKeyAutomatically
        />
      </Section>
    </Form>
  );
}

/** Edits the name of a place in a country with the phone's language. */
export const EditPlaceNamePage = definePage(
  'EditPlaceNamePage',
  makeEditPlaceNamePage,
  EditPlaceNameView,
);

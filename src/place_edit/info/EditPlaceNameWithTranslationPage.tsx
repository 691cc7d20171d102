/*
 * Edits a place's name, branch and their translations. The node holds a working copy of them: the
 * upper rows change it directly, while a press on a language opens a page that reports back
 * through `updateTranslation`. `saveWithBack` then passes the whole copy to the caller, so
 * translations reach it together with the other names.
 */
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { Form } from '../../ui/form/Form';
import { LinkRow } from '../../ui/form/LinkRow';
import { Section } from '../../ui/form/Section';
import { EditPlaceNameTranslation } from './EditPlaceNameTranslation';
import { translationLanguages } from './languages';
import type { Languages } from './languages';
import { NameRows } from './NameRows';
import { nameIn, translationIn } from './nameTexts';
import type { PlaceNames } from './nameTexts';

interface Props {
  names: PlaceNames;
  languages: Languages;
  /** Shown for missing translations. */
  missingText: string;
  /** Called with the names when the page closes. */
  update: (names: PlaceNames) => void;
  /** For usage events. Undefined for a new place. */
  placeEid?: string | undefined;
}

function makeEditPlaceNameWithTranslationPage({ names, update, placeEid }: Props) {
  const { actions, routes } = nodeIndex;
  const eventParams = { place_eid: placeEid };
  const { name, branch, altName, nameTranslationData, branchTranslationData } = names;
  // Picks the five fields one by one, since `names` may be an object with more fields than its
  // type shows. Everything in this state is handed back by `saveWithBack`.
  const state: PlaceNames = { name, branch, altName, nameTranslationData, branchTranslationData };
  return createNode({
    state,
    componentDidMount() {
      actions.log('page_loaded', eventParams);
    },
    saveWithBack() {
      update(this.state);
    },
    done() {
      actions.do(routes.rootBack, 'button_pressed:done', eventParams);
    },

    // A language without a translation opens with empty fields. The values are read from the state
    // at the time of the press, so reopening a language shows what was entered before.
    showTranslation(languageCode: string) {
      actions.log('edit_place_info_page:name_original_pressed', eventParams);
      routes.rootRoute(EditPlaceNameTranslation, 'PushFromRight', {
        title: nameIn(languageCode),
        languageCode,
        name: this.state.nameTranslationData[languageCode] ?? '',
        branch: this.state.branchTranslationData[languageCode] ?? '',
        update: this.updateTranslation,
      });
    },
    // Copies both records and replaces one language in each. Saving "fr" leaves an existing "ja"
    // entry as it was. An emptied translation is stored as an empty string, and its key stays.
    updateTranslation(languageCode: string, translation: string, branchTranslation: string) {
      const { nameTranslationData: all, branchTranslationData: branches } = this.state;
      this.setState({
        nameTranslationData: { ...all, [languageCode]: translation },
        branchTranslationData: { ...branches, [languageCode]: branchTranslation },
      });
    },
  });
}

interface ViewProps extends Props {
  page: ReturnType<typeof makeEditPlaceNameWithTranslationPage>;
}

function EditPlaceNameWithTranslationView({ page, languages, missingText }: ViewProps) {
  const names = useNode(page);
  // If there are no languages to translate into, the whole translation section is left out.
  const languageCodes = translationLanguages(languages);
  return (
    <Form title="이름" onPressBack={page.done}>
      <Section title="원어">
        <NameRows names={names} update={page.setState} branchHint="지점명을 적어주세요." />
      </Section>
      {languageCodes.length > 0 && (
        <Section title="번역">
          {languageCodes.map(code => {
            // An empty translation is replaced by `missingText`, which needs `||` because `??`
            // would keep the empty string. `isEmpty` is based on the translation itself, so the
            // row still counts as empty when the replacement text is shown.
            const translation = translationIn(code, names);
            return (
              <LinkRow
                key={code}
                label={nameIn(code)}
                text={translation || missingText}
                isEmpty={translation === ''}
                onPress={() => page.showTranslation(code)}
              />
            );
          })}
        </Section>
      )}
    </Form>
  );
}

/** Edits the name of a place abroad, with its translations. */
export const EditPlaceNameWithTranslationPage = definePage(
  'EditPlaceNameWithTranslationPage',
  makeEditPlaceNameWithTranslationPage,
  EditPlaceNameWithTranslationView,
);

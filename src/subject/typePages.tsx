/*
 * Creates a chain of three pages that ends in a call of `choose` with an icon and a type. The
 * first page lists the icons, the second the common types of the chosen icon, and the third has a
 * field for a type that is not listed. Each page hands `choose` and the icon on to the next as
 * props, so no state is shared between them. The pages are defined from last to first, because
 * each one refers to the page it opens.
 */
import { StyleSheet } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import type { PageComponent } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import type { IconName } from '../img/icons';
import { FieldRow } from '../ui/form/FieldRow';
import { Form } from '../ui/form/Form';
import { FormButton } from '../ui/form/FormButton';
import { LinkRow } from '../ui/form/LinkRow';
import { Section } from '../ui/form/Section';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';

/** The types to choose from, and the texts of the pages. */
interface TypePagesOptions {
  /** The labels by icon, in sections. */
  sections: readonly { title?: string; labels: Readonly<Record<string, string>> }[];
  /**
   * Uses the same keys as the labels.
   */
  pictures: Readonly<Record<string, IconName>>;
  /** The common types of each icon. */
  types: Readonly<Record<string, readonly string[]>>;
  /** Explanations of some types, shown after them. */
  explanations?: Readonly<Record<string, string>>;
  /**
   * The title of the first page. The other two take the label of the chosen icon as theirs.
   */
  title: string;
  /** The title of the list of types, and of the field for another type. */
  typeTitle: string;
  /**
   * Without it, the placeholder is the title of the field.
   */
  customTypePlaceholder?: string;
  /**
   * The question above the button that leads to the custom type.
   */
  missing: string;
  /** The names of the pages in usage events. */
  names: { icons: string; types: string; customType: string };
  /** The usage events for each choice. */
  events?: { chosen: string; customType: string; customTypeChosen: string };
}

interface Props {
  /** Called with the choice. A type entered by the user is not trimmed. */
  choose: (icon: string, type: string) => void;
}
/**
 * The second and third page also need the icon chosen on the first.
 */
type IconProps = Props & { icon: string };

/**
 * The lists keep nothing in their state: a press leads on or finishes at once. Their node exists
 * to log that the page has loaded.
 */
const makeListPage = () =>
  createNode({
    state: {},
    componentDidMount() {
      nodeIndex.actions.log('page_loaded');
    },
  });

/**
 * Only this page has something to remember, the text typed so far. The props are unused here, but
 * their type tells definePage what the page takes.
 */
const makeCustomPage = (_props: IconProps) =>
  createNode({
    state: { type: '' },
    componentDidMount() {
      nodeIndex.actions.log('page_loaded');
    },
    updateType(type: string) {
      this.setState({ type });
    },
  });

function goBack() {
  nodeIndex.actions.do(nodeIndex.routes.rootBack, 'button_pressed:back');
}

/**
 * JSX drops the line break after the type, so the space before the bracket has to be part of the
 * string. Types without an explanation show just their name.
 */
const TypeName = ({ type, explanation }: { type: string; explanation: string | undefined }) => (
  <>
    {type}
    {explanation !== undefined && <Text style={styles.explanation}>{` (${explanation})`}</Text>}
  </>
);

/** Creates the pages that choose the icon and type of a place or item. Returns the first one. */
export function typePages(options: TypePagesOptions): PageComponent<Props> {
  const { sections, pictures, types, explanations, title, typeTitle, missing, names, events } =
    options;
  // One lookup for the titles of the later pages, whatever section an icon is in. Merging into a
  // new object leaves the options unchanged. If two sections had the same icon, the label of the
  // later one would win.
  const labels: Record<string, string> = Object.assign({}, ...sections.map(one => one.labels));

  const CustomPage = definePage(names.customType, makeCustomPage, ({ icon, choose, page }) => {
    // The rendered text, for the field and the button. It can be one letter behind page.state, so
    // `done` must not use it.
    const { type: text } = useNode(page);
    function done() {
      const { type } = page.state; // the last letter may not have rendered yet
      // Repeats the condition of the button for the newest text. Trimming serves only this check:
      // " 쑥라면 " would reach `choose` with its spaces.
      if (type.trim() === '') return;
      if (events) nodeIndex.actions.log(events.customTypeChosen, { type });
      choose(icon, type);
      // Three pages are open at this point: icons, types and this one. The number must grow if a
      // page is added to the chain.
      nodeIndex.routes.rootBack(3);
    }
    return (
      <Form
        title={labels[icon]}
        onPressBack={goBack}
        submitText="확인"
        submitButtonEnabled={text.trim() !== ''}
        onPressSubmitText={() => nodeIndex.actions.do(done, 'button_pressed:done')}
      >
        <Section title={typeTitle}>
          <FieldRow
            value={text}
            onChangeText={page.updateType}
            placeholder={options.customTypePlaceholder ?? typeTitle}
            autoFocus
            enablesReturnKeyAutomatically
          />
        </Section>
      </Form>
    );
  });

  // Each icon in the sections needs its list in `types`, as the list is read without a fallback.
  // Types are also the React keys, so a list must not repeat one.
  const TypesPage = definePage(
    names.types,
    (_props: IconProps) => makeListPage(),
    ({ icon, choose }) => (
      <Form title={labels[icon]} onPressBack={goBack}>
        <Section title={typeTitle}>
          {types[icon]!.map(type => (
            <LinkRow
              key={type}
              text={<TypeName type={type} explanation={explanations?.[type]} />}
              sign={null}
              onPress={() => {
                if (events) nodeIndex.actions.log(events.chosen, { type });
                choose(icon, type);
                // One less than on the custom page, since only the icons and the types are open.
                nodeIndex.routes.rootBack(2);
              }}
            />
          ))}
        </Section>
        <FormButton
          question={missing}
          text="직접 입력"
          onPress={() => {
            // Logs only that the viewer wants to enter a type. The type itself is logged when it
            // is confirmed.
            if (events) nodeIndex.actions.log(events.customType);
            nodeIndex.routes.rootRoute(CustomPage, 'PushFromRight', { icon, choose });
          }}
        />
      </Form>
    ),
  );

  // The page that callers open. It is the only one that needs no icon, so its props are just
  // `choose`.
  return definePage(
    names.icons,
    (_props: Props) => makeListPage(),
    ({ choose }) => (
      <Form title={title} onPressBack={goBack}>
        {sections.map(section => (
          <Section key={section.title ?? ''} title={section.title ?? ''}>
            {Object.entries(section.labels).map(([icon, label]) => (
              <LinkRow
                key={icon}
                icon={pictures[icon]}
                text={label}
                onPress={() => {
                  // The same event name as for a listed type; the parameter, icon or type, tells
                  // the two choices apart.
                  if (events) nodeIndex.actions.log(events.chosen, { icon });
                  nodeIndex.routes.rootRoute(TypesPage, 'PushFromRight', { icon, choose });
                }}
              />
            ))}
          </Section>
        ))}
      </Form>
    ),
  );
}

const styles = StyleSheet.create({ explanation: { color: color.gray600 } });

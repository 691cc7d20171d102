/*
 * Renders a section of switches or, if loading failed, an error that offers to load again. It
 * combines two nodes: the page gives the loading status and saved values, and `switchValues`,
 * shared between pages, gives newer positions. A toggle goes to `page.setSwitch` and comes back
 * into view through these nodes.
 */
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { ErrorViewHome } from '../../ui/ErrorViewHome';
import { Section } from '../../ui/form/Section';
import { SwitchRow } from '../../ui/form/SwitchRow';
import { switchValues } from './makeSwitchesPage';
import type { SwitchesPageNode } from './makeSwitchesPage';
import type { SwitchName } from './settingsQueries';

interface SwitchText<Name> {
  name: Name;
  label: string;
  /** The name of the switch in usage events. */
  event: string;
}

interface Props<Name extends SwitchName> {
  page: SwitchesPageNode<Name>;
  title: string;
  switches: readonly SwitchText<Name>[];
}

/** The switches of a page, or an error. They are disabled until their values have loaded. */
export function SwitchesSection<Name extends SwitchName>({ page, title, switches }: Props<Name>) {
  const { loadingStatus, errorMessage, saved } = useNode(page);
  // A switch without an entry here shows its saved value. The fallback uses `??`, since `||` would
  // turn a chosen `false` back into a saved `true`.
  const { newest } = useNode(switchValues);
  const isLoaded = loadingStatus === 'LOADED';
  // A status other than these two counts as a failure and is passed on as the error type.
  const hasFailed = !isLoaded && loadingStatus !== 'LOADING';
  return (
    <Section title={title}>
      {hasFailed && (
        <ErrorViewHome errorType={loadingStatus} errorMessage={errorMessage} retry={page.load} />
      )}
      {!hasFailed &&
        switches.map(({ name, label, event }) => (
          <SwitchRow
            key={name}
            text={label}
            isOn={newest[name]?.value ?? saved[name]}
            enabled={isLoaded}
            onChange={value =>
              nodeIndex.actions.do(
                () => void page.setSwitch(name, value),
                `switch_toggled:${event}`,
                { value },
              )
            }
          />
        ))}
    </Section>
  );
}

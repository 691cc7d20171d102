import { settingsUpdated } from '../../core/appEvents';
import { createNode } from '../../core/createNode';
import { showFailureAlert } from '../../core/failureAlert';
import { nodeIndex } from '../../core/nodeIndex';
import { makeOptimisticValues } from '../../core/optimisticValues';
import { beginRequest } from '../../core/staleRequests';
import { withMissedUpdates } from '../../core/withMissedUpdates';
import type { SubscribeTo } from '../../core/withMissedUpdates';
import { loadForm, loading } from '../../shell/loadForm';
import type { Loading } from '../../shell/loadForm';
import { turnSwitch } from './settingsQueries';
import type { SwitchName } from './settingsQueries';

type Positions<Name extends SwitchName> = Readonly<Record<Name, boolean>>;

interface Source<Name extends SwitchName> {
  /** What shows until the server has told. */
  atFirst: Positions<Name>;
  load: () => Promise<Positions<Name>>;
  /** The server keeps another position than before. */
  changed?: (name: Name, isOn: boolean) => void;
}

export type SwitchesPageNode<Name extends SwitchName> = ReturnType<typeof makeSwitchesPage<Name>>;

/** Turned, and not answered yet. Kept outside the page, which may be closed and opened meanwhile. */
export const turns = makeOptimisticValues<boolean>();

const subscribeToSwitches =
  <Name extends SwitchName>(): SubscribeTo<Positions<Name>> =>
  change =>
    settingsUpdated.subscribe(setting => change(saved => ({ ...saved, ...setting })));

/** A page with switches that the server keeps. */
export function makeSwitchesPage<Name extends SwitchName>(source: Source<Name>) {
  const { atFirst, load, changed } = source;
  const subscribe = subscribeToSwitches<Name>();
  const state: Loading & { saved: Positions<Name> } = { ...loading, saved: atFirst };

  return createNode({
    state,
    unsubscribe: () => {},
    isFailureTold: false,

    componentDidMount() {
      nodeIndex.actions.log('page_loaded');
      this.unsubscribe = subscribe(update => this.setState({ saved: update(this.state.saved) }));
      this.load();
    },
    componentWillUnmount() {
      this.unsubscribe();
    },
    load(): void {
      void loadForm(this, async () => ({ saved: await withMissedUpdates(load(), subscribe) }));
    },

    /** The switch moves at once. If it fails, it goes back to what the server keeps. */
    async turn(name: Name, isOn: boolean): Promise<void> {
      try {
        await turns.choose(name, isOn, this.state.saved[name], async wasOn => {
          const isCurrent = beginRequest();
          await turnSwitch(name, isOn);
          if (isCurrent()) {
            settingsUpdated.emit({ [name]: isOn });
            if (isOn !== wasOn) changed?.(name, isOn);
          }
          return isOn;
        });
      } catch (error) {
        this.tellFailure(error);
      }
    },
    /** With a bad network several switches fail, for one reason: their alerts would lie on one another. */
    tellFailure(error: unknown): void {
      if (this.isFailureTold) return;
      this.isFailureTold = true;
      showFailureAlert(error, () => {
        this.isFailureTold = false;
      });
    },
  });
}

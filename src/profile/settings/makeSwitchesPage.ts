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
import { updateSwitch } from './settingsQueries';
import type { SwitchName } from './settingsQueries';

type Positions<Name extends SwitchName> = Readonly<Record<Name, boolean>>;

interface Source<Name extends SwitchName> {
  /** Shown until the values have loaded. */
  initialValues: Positions<Name>;
  load: () => Promise<Positions<Name>>;
  /** Called after the server has accepted a new value. */
  onChange?: (name: Name, isOn: boolean) => void;
}

export type SwitchesPageNode<Name extends SwitchName> = ReturnType<typeof makeSwitchesPage<Name>>;

/** Optimistic values of the switches. Stored outside the page, which may close before the response. */
export const switchValues = makeOptimisticValues<boolean>();

const subscribeToSwitches =
  <Name extends SwitchName>(): SubscribeTo<Positions<Name>> =>
  change =>
    settingsUpdated.subscribe(setting => change(saved => ({ ...saved, ...setting })));

/** A page with switches that are stored on the server. */
export function makeSwitchesPage<Name extends SwitchName>(source: Source<Name>) {
  const { initialValues, load, onChange } = source;
  const subscribe = subscribeToSwitches<Name>();
  const state: Loading & { saved: Positions<Name> } = { ...loading, saved: initialValues };

  return createNode({
    state,
    unsubscribe: () => {},
    isErrorShown: false,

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

    /** Updates the switch immediately, and reverts it if the request fails. */
    async setSwitch(name: Name, isOn: boolean): Promise<void> {
      try {
        await switchValues.choose(name, isOn, this.state.saved[name], async wasOn => {
          const isCurrent = beginRequest();
          await updateSwitch(name, isOn);
          if (isCurrent()) {
            settingsUpdated.emit({ [name]: isOn });
            if (isOn !== wasOn) onChange?.(name, isOn);
          }
          return isOn;
        });
      } catch (error) {
        this.showError(error);
      }
    },
    /** Shows only one alert at a time: without a network several requests may fail together. */
    showError(error: unknown): void {
      if (this.isErrorShown) return;
      this.isErrorShown = true;
      showFailureAlert(error, () => {
        this.isErrorShown = false;
      });
    },
  });
}

import { sessionChanged } from './appEvents';
import { createNode } from './createNode';

interface Choice<Value> {
  value: Value;
}

/**
 * For what people change faster than the server answers, such as stars. Each thing has one request on its
 * way at a time, whatever page it comes from. Of the choices made meanwhile only the newest is sent. Until
 * that is answered, every page shows it from `newest`, in place of what the server said last.
 */
export function makeOptimisticValues<Value>() {
  const state: { newest: Readonly<Record<string, Choice<Value>>> } = { newest: {} };
  /** By thing: what the server keeps once all that was sent has been answered. */
  const kept = new Map<string, Promise<Value>>();

  const choices = createNode({
    state,

    /** The newest choice; without one, what the server said last. */
    of(eid: string, saidLast: Value): Value {
      const choice = this.state.newest[eid];
      return choice ? choice.value : saidLast;
    },

    /**
     * `send` gets what the server keeps when its turn comes, and gives back what it keeps afterwards. Fails
     * only with the newest choice.
     */
    async choose(
      eid: string,
      value: Value,
      saidLast: Value,
      send: (keptSoFar: Value) => Promise<Value>,
    ): Promise<void> {
      const choice = { value };
      const isNewest = () => this.state.newest[eid] === choice;
      const before = kept.get(eid);
      this.setState({ newest: { ...this.state.newest, [eid]: choice } });
      const answer = before
        ? before.then(keptSoFar => (isNewest() ? send(keptSoFar) : keptSoFar))
        : send(saidLast);
      kept.set(
        eid,
        answer.catch(() => before ?? saidLast),
      );
      try {
        await answer;
      } catch (error) {
        if (isNewest()) throw error;
      } finally {
        if (isNewest()) {
          const { [eid]: _answered, ...others } = this.state.newest;
          kept.delete(eid);
          this.setState({ newest: others });
        }
      }
    },

    /** What still waits was chosen by somebody who has left. */
    resetData(): void {
      kept.clear();
      this.setState(state);
    },
  });

  sessionChanged.subscribe(choices.resetData);
  return choices;
}

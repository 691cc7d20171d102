import { sessionChanged } from './appEvents';
import { createNode } from './createNode';

interface Choice<Value> {
  value: Value;
}

/**
 * Optimistic updates for values that users may change several times during one request, such as star ratings.
 * There is one request at a time for each `eid`, no matter which page has sent it. Of the values chosen during a
 * request, only the newest is sent next. Until its response arrives, every page shows the value in `newest`
 * instead of the last one from the server.
 */
export function makeOptimisticValues<Value>() {
  const state: { newest: Readonly<Record<string, Choice<Value>>> } = { newest: {} };
  /** By `eid`: resolves with the server's value after all requests so far. */
  const serverValues = new Map<string, Promise<Value>>();

  const choices = createNode({
    state,

    /** The value to show: the newest choice, or the server's last value when there is none. */
    of(eid: string, serverValue: Value): Value {
      const choice = this.state.newest[eid];
      return choice ? choice.value : serverValue;
    },

    /**
     * Shows the value immediately and sends it after the running request. `send` receives the server's value at
     * that time and resolves with the new one. Rejects only if this is still the newest choice.
     */
    async choose(
      eid: string,
      value: Value,
      serverValue: Value,
      send: (currentValue: Value) => Promise<Value>,
    ): Promise<void> {
      const choice = { value };
      const isNewest = () => this.state.newest[eid] === choice;
      const previousRequest = serverValues.get(eid);
      this.setState({ newest: { ...this.state.newest, [eid]: choice } });
      const request = previousRequest
        ? previousRequest.then(currentValue => (isNewest() ? send(currentValue) : currentValue))
        : send(serverValue);
      serverValues.set(
        eid,
        request.catch(() => previousRequest ?? serverValue),
      );
      try {
        await request;
      } catch (error) {
        if (isNewest()) throw error;
      } finally {
        if (isNewest()) {
          const { [eid]: _settled, ...others } = this.state.newest;
          serverValues.delete(eid);
          this.setState({ newest: others });
        }
      }
    },

    /** The pending choices belong to the previous user. */
    resetData(): void {
      serverValues.clear();
      this.setState(state);
    },
  });

  sessionChanged.subscribe(choices.resetData);
  return choices;
}

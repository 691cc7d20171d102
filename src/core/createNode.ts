type Listener<S> = (state: S, previous: S) => void;

export interface NodeBase<S> {
  setState(partial: Partial<S>, callback?: () => void): void;
  subscribe(listener: Listener<S>): () => void;
}

/** The description's own members, `setState` and `subscribe`. */
type StateNode<D extends { state: object }> = D & NodeBase<D['state']>;

/**
 * Creates a state node from an initial state, plain properties and methods.
 * Methods are bound to the node, so `node.refresh` can be passed as a callback.
 * Getters are kept as getters: they run whenever they are read.
 */
export function createNode<D extends { state: object }>(
  description: D & ThisType<StateNode<D>>,
): StateNode<D> {
  const subscriptions = new Set<{ listener: Listener<D['state']> }>();
  const members = Object.getOwnPropertyDescriptors(description);

  const node = Object.defineProperties({}, members) as StateNode<D>;
  const base: NodeBase<D['state']> = {
    setState(partial, callback) {
      const previous = node.state;
      const next = { ...previous, ...partial };
      const notified = [...subscriptions]; // a listener may subscribe or unsubscribe others
      node.state = next;
      for (const { listener } of notified) listener(next, previous);
      callback?.();
    },

    subscribe(listener) {
      const subscription = { listener };
      subscriptions.add(subscription);
      return () => void subscriptions.delete(subscription);
    },
  };

  for (const [name, { value }] of Object.entries<{ value?: unknown }>(members)) {
    if (typeof value === 'function') Object.assign(node, { [name]: value.bind(node) as unknown });
  }
  return Object.assign(node, base);
}

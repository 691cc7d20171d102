import { createNode } from './createNode';

const makeCounter = () =>
  createNode({
    state: { count: 0 },
    add() {
      this.setState({ count: this.state.count + 1 });
    },
  });

test('listeners get the new and the previous state, even when nothing has changed', () => {
  const node = makeCounter();
  const listener = jest.fn();
  const stop = node.subscribe(listener);
  const { add } = node; // as it is passed to a button
  add();
  const [[first]] = listener.mock.calls as [[object]];
  node.setState({ count: 1 }, () => expect(node.state).not.toBe(first));
  expect(listener).toHaveBeenLastCalledWith({ count: 1 }, first);
  stop();
  add();
  expect(listener).toHaveBeenCalledTimes(2);
});

test('a listener may unsubscribe itself and subscribe another', () => {
  const node = makeCounter();
  const calls: string[] = [];
  const stop = node.subscribe(() => {
    calls.push('first');
    stop();
    node.subscribe(() => calls.push('new'));
  });
  node.subscribe(() => calls.push('second'));
  node.add();
  expect(calls).toEqual(['first', 'second']);
  node.add();
  expect(calls).toEqual(['first', 'second', 'second', 'new']);
});

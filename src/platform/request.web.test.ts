import { touchStarted } from './doubleTaps';
import { send } from './request.web';

test('a request that is aborted right after the call is never sent', () => {
  jest.useFakeTimers();
  touchStarted({ x: 0, y: 0, time: 0 });
  const request = { send: jest.fn(), abort: jest.fn() };
  const start = () => send(request as unknown as XMLHttpRequest, '');
  start();
  request.abort();
  jest.runAllTimers();
  expect(request.send).not.toHaveBeenCalled();
  start();
  jest.runAllTimers();
  expect(request.send).toHaveBeenCalledTimes(1);
});

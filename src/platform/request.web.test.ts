import { touchStarted } from './doubleTaps';
import { send } from './request.web';

test('a request that was given up before it left stays here', () => {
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

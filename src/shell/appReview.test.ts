import { server, settle } from '../core/testing';
import { device } from '../core/deviceNode';
import { login } from '../core/loginNode';
import { routes } from './routes/routesNode';

jest.mock('../platform/storeReview', () => ({
  isStoreReviewAvailable: () => Promise.resolve(true),
  askForStoreReview: () => Promise.resolve(true),
}));

const user = { requestReview: true, reviewRequestedOs: null, reviewRequestedAppVersion: null };

test.each([
  ['the server wants no review', { ...user, requestReview: false }, 0],
  ['never asked', user, 1],
  ['asked on another phone', { ...user, reviewRequestedOs: 'ios' }, 1],
  [
    'asked in this version',
    { ...user, reviewRequestedOs: 'android', reviewRequestedAppVersion: '2.0' },
    0,
  ],
  [
    'asked in an older one',
    { ...user, reviewRequestedOs: 'android', reviewRequestedAppVersion: '1.0' },
    1,
  ],
])('%s', async (_case, asked, reviews) => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  routes.requestAppReviewActionsCount = 0;
  device.setState({ os: 'android', appVersion: '2.0' });
  login.setState({ user: asked as never });

  for (let action = 1; action <= 4; action += 1) {
    routes.requestAppReview();
    await settle();
    jest.advanceTimersByTime(1000);
    await settle();
    expect(server.waiting()).toBe(action >= 2 ? reviews : 0);
  }
  server.requests = [];
});

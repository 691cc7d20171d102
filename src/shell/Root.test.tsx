import { server, settle } from '../core/testing';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { device } from '../core/deviceNode';
import { login } from '../core/loginNode';
import { windowMetrics } from '../platform/windowMetrics';
import { keyValueStore } from '../platform/keyValueStore';
import { Text } from '../ui/Text';
import { openPage } from './routes/openedPage';

/** The component that throws when it renders. */
let mockBroken = '';
function mockGate(name: string) {
  return () => {
    if (mockBroken === name) throw new Error(`no ${name}`);
    return <Text>{name}</Text>;
  };
}
jest.mock('../platform/AnimationPlayer', () => ({ AnimationPlayer: mockGate('logo') }));
jest.mock('./WelcomePage', () => ({ WelcomePage: mockGate('slides') }));
jest.mock('./consentPages', () => {
  if (mockBroken === 'file of terms') throw new Error('no file');
  return { AcceptServiceTermsPage: mockGate('terms') };
});
jest.mock('./Application', () => ({ Application: mockGate('places') }));

async function openWindow() {
  const App = openPage();
  render(
    <SafeAreaProvider initialMetrics={windowMetrics.get()}>
      <App />
    </SafeAreaProvider>,
  );
  await act(settle);
}

/** Starts the app up to the end of the logo animation. */
async function start({ isNew = false, user = null as object | null } = {}) {
  jest.spyOn(console, 'error').mockImplementation(() => {}); // React logs each error too
  login.setState({ splashAnimationDone: false, welcomePageShown: false });
  if (isNew) await keyValueStore.clear();
  else await keyValueStore.set('welcome_page_shown', 'true');
  await openWindow();
  const minimumAppVersion = { version: '1.0', build: 1 };
  const response = { login: { checkStatus: user }, minimumAppVersion, holidays: [] };
  const newest = server.requests.at(-1)!; // React mounts the app again after an error
  server.requests = [];
  await act(() => newest.respondWith(response));
  if (mockBroken !== 'logo') act(() => login.setState({ splashAnimationDone: true }));
  await act(settle);
}

test.each([
  ['logo', false],
  ['slides', true],
])('skips %s that cannot be rendered', async (gate, isNew) => {
  mockBroken = gate;
  await start({ isNew });
  expect(screen.getByText('places')).toBeTruthy();
});

test.each([
  ['file of terms', 'terms', { eid: 'u1', serviceTermsAccepted: false }],
  ['terms', 'terms', { eid: 'u1', serviceTermsAccepted: false }],
  ['places', 'places', null],
])('offers a retry without %s', async (missing, gate, user) => {
  mockBroken = missing;
  await start({ user });
  mockBroken = '';
  fireEvent.press(screen.getByText('다시 시도'));
  await act(settle);
  expect(screen.getByText(gate)).toBeTruthy();
});

test('a new window waits for the login check, which would close a page that a link has opened', async () => {
  mockBroken = '';
  await start();
  screen.unmount();
  jest.spyOn(device, 'setAppInfo').mockReturnValueOnce(new Promise(() => {})); // never resolves
  await openWindow();
  expect(screen.queryByText('places')).toBeNull();
});

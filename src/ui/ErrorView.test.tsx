import { server } from '../core/testing';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { showFailureAlert } from '../core/failureAlert';
import { login } from '../core/loginNode';
import { nodeIndex } from '../core/nodeIndex';
import { QueryError } from '../core/QueryError';
import { showAlert } from '../platform/alert';
import { useAnnouncement } from '../platform/screenReader';
import { ErrorView } from './ErrorView';
import { ErrorViewHome } from './ErrorViewHome';
import { Layer } from './Layer';

const retries = { place: jest.fn(), list: jest.fn(), offline: jest.fn() };

beforeEach(() => {
  jest.clearAllMocks();
  login.setState({ user: { eid: 'u1' } as never, status: 'LOGGED_IN' });
  nodeIndex.routes.setState({ selectedTab: 'TIMELINE' });
  render(
    <>
      <ErrorView errorType="ACCESS_ERROR" retry={retries.place} />
      <ErrorViewHome errorType="ACCESS_ERROR" retry={retries.list} />
      <ErrorViewHome errorType="NETWORK_ERROR" retry={retries.offline} />
    </>,
  );
});

const pressLogin = () => fireEvent.press(screen.getAllByText('로그인하기')[0]!);
const respond = (eid: string | null) =>
  act(() => server.take('checkStatus').respondWith({ login: { checkStatus: eid && { eid } } }));

test.each([
  ['an error view', pressLogin],
  [
    'the alert of a failed like',
    () => {
      showFailureAlert(new QueryError('ACCESS_ERROR'));
      jest.mocked(showAlert).mock.lastCall![2]![1]!.onPress!();
    },
  ],
])(
  'a login that is confirmed after a press in %s reloads everything that was refused',
  async (_, press) => {
    press();
    expect(retries.place).not.toHaveBeenCalled();
    await respond('u1');
    expect(retries.place).toHaveBeenCalledTimes(1);
    expect(retries.list).toHaveBeenCalledTimes(1);
    expect(retries.offline).not.toHaveBeenCalled();
    expect(login.state.status).toBe('LOGGED_IN');
    expect(server.waiting()).toBe(0);
  },
);

test('a guest is taken to the me tab, and nothing is reloaded without a login', async () => {
  login.setState({ user: null });
  pressLogin();
  await respond(null);
  expect(nodeIndex.routes.state.selectedTab).toBe('ME');
  expect(login.state).toMatchObject({ status: 'CHECKING_LOGIN_STATUS', user: null });
  expect(retries.place).not.toHaveBeenCalled();
  server.take('checkStatus');
});

test('without a network the page stays and shows an alert', async () => {
  pressLogin();
  await act(() => server.take('checkStatus').end('error'));
  expect(showAlert).toHaveBeenCalledTimes(1);
  expect(login.state.status).toBe('LOGGED_IN');
  expect(nodeIndex.modal.state.isOpen2).toBe(false);
});

const lastAnnouncement = () => jest.mocked(useAnnouncement).mock.lastCall![0];
const failedPage = (View: typeof ErrorView, isCovered: boolean) => (
  <Layer isCovered={isCovered}>
    <View errorType="NETWORK_ERROR" retry={retries.offline} />
  </Layer>
);

test.each([ErrorView, ErrorViewHome])(
  'an error is announced only while no other page covers it',
  View => {
    render(failedPage(View, true));
    expect(lastAnnouncement()).toBe('');
    screen.rerender(failedPage(View, false));
    expect(lastAnnouncement()).toContain('네트워크 에러');
  },
);

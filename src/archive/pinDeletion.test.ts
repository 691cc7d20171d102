import { server } from '../core/testing';
import { nodeIndex } from '../core/nodeIndex';
import { showAlert } from '../platform/alert';
import { alertTexts, cover, open } from '../shell/routes/testPages';
import { startStacks } from '../shell/routes/testStacks';
import * as actionSheet from '../ui/popups/actionSheet';
import { ProcessingFlash } from '../ui/ProcessingFlash';
import { DeleteOldPinsModal } from './DeleteOldPinsModal';
import { showActions } from './pinDeletion';

const menu = jest.spyOn(actionSheet, 'showActionSheetWithOptions');
const confirmation = jest.spyOn(actionSheet, 'showActionSheetWithOptions2');

type Request = ReturnType<typeof server.take>;

beforeEach(() => {
  jest.clearAllMocks();
  confirmation.mockImplementation((_request, chosen) => chosen(0));
});

async function choose(option: 0 | 1) {
  menu.mockImplementation((_request, chosen) => chosen(option));
  const stacks = await startStacks();
  showActions(open(stacks, {}));
  return stacks;
}

async function deleteClosedPins(): Promise<Request> {
  await choose(0);
  await server
    .take('permanentlyClosedPinsCount')
    .respondWith({ me: { permanentlyClosedPinsCount: 1234 } });
  return server.take('deletePermanentlyClosedPins');
}

async function deleteOldPins(): Promise<Request> {
  await choose(1);
  const { component, props } = nodeIndex.modal.state;
  expect(component).toBe(DeleteOldPinsModal);
  (props as { confirmDeleteOldPins: (count: number) => void }).confirmDeleteOldPins(1000);
  return server.take('deleteOldPins(count: 1000)');
}

const responses = {
  accepted: (request: Request) =>
    request.respondWith({ me: { deletePermanentlyClosedPins: true, deleteOldPins: true } }),
  rejected: (request: Request) =>
    request.respondWith({ me: { deletePermanentlyClosedPins: false, deleteOldPins: false } }),
  failed: (request: Request) => request.respond(500, ''),
  'timed out': (request: Request) => request.end('timeout'),
  lost: (request: Request) => request.end('error'),
  'for an expired session': (request: Request) => request.refuse('ACCESS_ERROR'),
};

const again = ' / 에러가 발생했습니다. 잠시 후에 다시 시도해주세요.';
const unknown =
  ' / 삭제 요청이 접수됐는지 확인하지 못했습니다. 하루 지나 앱을 재시작한 후 확인해주세요.';
const loggedOut = expect.stringMatching(/^앱에서 로그아웃 되었습니다/) as string;

test.each<[response: keyof typeof responses, closed: string, old: string]>([
  [
    'accepted',
    '삭제 요청 완료 / 폐점된 핀 삭제에는 약 1~2시간이 소요됩니다. 정확한 확인을 위해서는 하루 지나 앱 재시작을 권장합니다.',
    '삭제 요청 완료 / 핀 삭제에는 약 1~2시간이 소요됩니다. 정확한 확인을 위해서는 하루 지나 앱 재시작을 권장합니다.',
  ],
  ['rejected', again, again],
  ['failed', again, again],
  ['timed out', again, unknown],
  ['lost', again, unknown],
  ['for an expired session', loggedOut, loggedOut],
])('shows the result of a deletion: the response is %s', async (response, closed, old) => {
  await responses[response](await deleteClosedPins());
  expect(alertTexts()).toEqual(closed);
  await responses[response](await deleteOldPins());
  expect(alertTexts()).toEqual(old);
  expect(nodeIndex.modal.state.isOpen2).toBe(false);
});

test('the confirmation shows the count without a thousands separator', async () => {
  await responses.accepted(await deleteClosedPins());
  await responses.accepted(await deleteOldPins());
  expect(confirmation.mock.calls.map(([{ title }]) => title)).toEqual([
    '내가 핀한 장소 중 폐점된 1234개의 장소핀이 모두 삭제됩니다. 이 작업은 취소할 수 없습니다!',
    '내가 핀한 장소 중 가장 오래된 1000개의 장소핀이 삭제됩니다. 이 작업은 취소할 수 없습니다!',
  ]);
});

test.each([
  [
    'a response',
    (request: Request) => request.respondWith({ me: { permanentlyClosedPinsCount: 3 } }),
  ],
  ['an error', (request: Request) => request.end('timeout')],
])('%s that arrives after leaving the page shows nothing', async (_, end) => {
  const stacks = await choose(0);
  cover(stacks);
  await end(server.take('permanentlyClosedPinsCount'));
  expect(confirmation).not.toHaveBeenCalled();
  expect(showAlert).not.toHaveBeenCalled();
});

test('the screen is blocked while pins are counted, and another choice cancels the count', async () => {
  const stacks = await choose(0);
  expect(nodeIndex.modal.state.component2).toBe(ProcessingFlash);
  nodeIndex.modal.close2(); // as Android's back button does
  menu.mockImplementation((_request, chosen) => chosen(1));
  showActions(open(stacks, {}));
  await server
    .take('permanentlyClosedPinsCount')
    .respondWith({ me: { permanentlyClosedPinsCount: 0 } });
  expect(confirmation).not.toHaveBeenCalled();
  expect(showAlert).not.toHaveBeenCalled();
});

test('the back button cannot be used to delete the same number of pins twice', async () => {
  const request = await deleteOldPins();
  nodeIndex.modal.close2();
  menu.mockClear();
  showActions({});
  expect(menu).not.toHaveBeenCalled();
  expect(nodeIndex.modal.state.component2).toBe(ProcessingFlash);
  await responses.accepted(request);
  expect(nodeIndex.modal.state.isOpen2).toBe(false);
  showActions({});
  expect(menu).toHaveBeenCalled();
});

/*
 * Tests editing a profile from the press to the closed page, against a fake server whose requests
 * are taken and answered by hand. That control over timing allows answers to arrive after the page
 * was left, covered or replaced by a second editor. Each test starts with fresh stacks, an empty
 * request queue and the same logged-in user, and typically opens the editor, presses save, and
 * then answers the upload. The last tests cover the linked account and need no server.
 */
import { server, settle } from '../core/testing';
import { modal } from '../core/modalNode';
import { nodeIndex } from '../core/nodeIndex';
import { pendingWrites } from '../core/pendingWrites';
import { showAlert } from '../platform/alert';
import { resizeAndCropImage } from '../platform/photoResizing';
import { takenNow } from '../platform/takenNow';
import { alertTexts, cover, open } from '../shell/routes/testPages';
import { page as route, startStacks } from '../shell/routes/testStacks';
import type { LoginUserRecord } from '../util/records';
import { makeEditProfilePage } from './EditProfilePage';
import { makeEditSnsAccountPage } from './EditSnsAccountPage';
import { snsServices } from './snsServices';

// Keeps the real request module apart from these two functions. The replacement appends the bare
// uri as text, so a test can read it back from the form.
jest.mock('../platform/request', () => ({
  ...jest.requireActual<object>('../platform/request'),
  appendFile: (form: FormData, field: string, uri: string) =>
    Promise.resolve(form.append(field, uri)),
  readSessionToken: () => null,
}));

let stacks: Awaited<ReturnType<typeof startStacks>>;
const user = { eid: 'u1', name: '하늘', introduction: '국물', area: '을지로' } as LoginUserRecord;
/**
 * The answer carries just the name, so tests can tell what came from the server from what was
 * typed.
 */
const saved = JSON.stringify({ status: 'okay', user: { name: '새 하늘' } });
const takeUpload = () => server.take('update_user_profile');

/** The server gives no reason. Its login status then shows whether the session has expired. */
async function refuse(checkStatus: object | null) {
  // Passing a user stands for a session that is still valid, and null for one that has expired.
  await takeUpload().respond(200, '{"status":"error"}');
  await server.take('checkStatus').respondWith({ login: { checkStatus } });
}

beforeEach(async () => {
  // `setImmediate` stays real, so callbacks scheduled with it still run while the other timers
  // stand still.
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  stacks = await startStacks();
  // Drops what starting the stacks may have requested, so `waiting()` counts the requests of the
  // test alone.
  server.requests = [];
  jest.mocked(showAlert).mockClear();
  nodeIndex.login.setState({ user });
});

/** With another page below, which a late response must not close. */
function openEditor() {
  for (const name of ['PageBelow', 'EditProfilePage']) {
    nodeIndex.routes.rootRoute(route(name), 'PushFromRight', {});
    stacks.root.slide();
  }
  return open(stacks, makeEditProfilePage({}));
}

async function press(page: ReturnType<typeof openEditor>) {
  // Not awaited, because the update waits for an answer that the test gives later. Awaiting it
  // here would never end.
  void page.update();
  await settle();
}

test('a profile is sent once per press, can be sent again after an error, and closes its page when saved', async () => {
  const page = openEditor();
  page.setState({ userName: ' 새 하늘\n', userIntroduction: '\n국물\n면 ' });
  await press(page);
  // The second press comes while the first upload is unanswered and must not add another pending
  // write.
  await press(page);
  expect(pendingWrites.state.profiles).toBe(1);
  await refuse(user);
  expect(server.waiting()).toBe(0);
  expect(pendingWrites.state.profiles).toBe(0);
  expect(alertTexts()).toBe(' / 에러가 발생했습니다.');

  await press(page);
  const upload = takeUpload();
  // Both ends are trimmed, but the line break inside the introduction stays. The area was not
  // edited and comes from the logged-in user, who has no linked account, hence "none" and an empty
  // login.
  expect([...(upload.body as FormData).entries()]).toEqual([
    ['user_name', '새 하늘'],
    ['user_introduction', '국물\n면'],
    ['user_area', '을지로'],
    ['user_sns_type', 'none'],
    ['user_sns_login', ''],
  ]);
  await upload.respond(200, saved);
  // Finishes the transition, after which the editor is gone and the page below it remains.
  stacks.root.slide();
  expect(stacks.root.names()).toEqual(['TabBarPage', 'PageBelow']);
  expect(modal.state.modalOpacity).toBe(0);
});

test('a profile that is rejected because the session has expired shows that', async () => {
  await press(openEditor());
  await refuse(null);
  expect(alertTexts()).toBe('앱에서 로그아웃 되었습니다. / 다시 로그인을 해주세요.');
});

test('a response that arrives after leaving the page updates the profile, but closes nothing', async () => {
  const page = openEditor();
  await press(page);
  modal.close(); // as the back button does
  // Closing the overlay does not cancel the upload, so both flags are true at once.
  expect(page.state).toMatchObject({ isSending: true, isOverlayClosed: true });
  nodeIndex.routes.rootBack();
  stacks.root.slide();
  cover(stacks);
  await takeUpload().respond(200, saved);
  // The editor is already gone. If the answer closed a page now, it would be `PageBelow`.
  expect(stacks.root.names()).toEqual(['TabBarPage', 'PageBelow']);
  expect(nodeIndex.login.state.user?.name).toBe('새 하늘');
});

test('the page merges its changes with the late response to earlier ones, even if they are sent before it', async () => {
  await press(openEditor());
  // The second editor is made while the first upload is still unanswered, so it starts from the
  // old name.
  const page = open(stacks, makeEditProfilePage({}));
  page.setState({ userArea: '성수' });
  await press(page);
  await takeUpload().respond(200, saved);
  // The name comes from the late answer, and the area from the change made in this editor.
  expect(page.fields()).toMatchObject({ userName: '새 하늘', userArea: '성수' });
  const upload = takeUpload();
  // Although its press came before the first answer, the second upload carries the new name.
  // Sending the old one would undo the earlier change.
  expect((upload.body as FormData).get('user_name')).toBe('새 하늘');
  await upload.respond(200, saved);
});

test('a profile that was saved while another page covers its own can be edited and sent again', async () => {
  const page = openEditor();
  await press(page);
  // With another page on top, the saved editor stays in the stack, so it must be ready for a
  // second upload.
  cover(stacks);
  await takeUpload().respond(200, saved);
  expect(stacks.root.names()).toContain('EditProfilePage');
  await press(page);
  await takeUpload().respond(200, saved);
});

test('a new photo is uploaded, unless it cannot be read', async () => {
  const page = openEditor();
  page.setState({ userProfilePhoto: takenNow({ uri: 'ph://1', width: 4, height: 3 }) });
  // The first attempt to resize fails and later ones succeed, so the same page can be pressed
  // twice.
  jest.mocked(resizeAndCropImage).mockRejectedValueOnce(new Error()).mockResolvedValue('cut.jpg');
  await press(page);
  // A photo that cannot be read stops the whole update: nothing is sent, not even the text fields.
  expect(server.waiting()).toBe(0);
  expect(alertTexts()).toContain('다른 사진을 선택해주세요.');
  await press(page);
  const upload = takeUpload();
  expect((upload.body as FormData).get('user_profile_image')).toBe('cut.jpg');
  await upload.respond(200, saved);
});

// In the first row, " haneul " is trimmed and survives the switch to twitter. A blank login and
// the type "none" both end as "none" with an empty login, so no half-filled account is kept.
test.each([
  ['instagram', ' haneul ', 'twitter', ['twitter', 'haneul']],
  ['instagram', '  ', 'instagram', ['none', '']],
  ['instagram', 'haneul', 'none', ['none', '']],
] as const)('the account %s "%s", then %s, becomes %j', (first, typed, then, account) => {
  const editor = makeEditProfilePage({});
  // The function is passed on without its object, as the account page calls it by itself.
  const { updateUserSns } = editor;
  const page = makeEditSnsAccountPage({ snsType: first, snsLogin: '', updateUserSns });
  page.updateSnsLogin(typed);
  page.updateSnsType(then);
  page.saveWithBack();
  expect([editor.state.userSnsType, editor.state.userSnsLogin]).toEqual(account);
});

test('an id that was entered with "@" leads to the right page', () => {
  // The "@" is dropped, since it is not part of the path.
  expect(snsServices.instagram?.url('@one_bowl')).toBe('https://www.instagram.com/one_bowl/');
});

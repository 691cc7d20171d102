import { settle } from '../core/testing';
import { samplePlace, samplePost } from '../../sandbox/samples';
import { nodeIndex } from '../core/nodeIndex';
import { resetNodes } from '../core/resetNodes';
import { sending } from '../core/sending';
import { showAlert } from '../platform/alert';
import { resizeImages } from '../platform/photoResizing';
import type { LoginUserRecord } from '../util/records';
import { keepCurrentDraft, readCurrentDraft, readSavedDrafts } from './drafts';
import type { Draft } from './drafts';
import { makeWritePostPage } from './makeWritePostPage';
import { deliver } from './sendPost';
import { findSent } from './sentPost';

const draft: Draft = {
  body: '국물이 진해요',
  type: 'none',
  place: null,
  item: null,
  rating: 0,
  photos: [],
  updatedAt: '2027-01-01T00:00:00.000Z',
};

beforeEach(async () => {
  nodeIndex.login.setState({ user: { eid: 'u1' } as LoginUserRecord });
  jest.mocked(resizeImages).mockResolvedValue([]);
  await keepCurrentDraft(draft);
});

test('an unsent review makes room for one about a place, and an empty composer takes it up', async () => {
  const composer = makeWritePostPage({});
  await composer.componentDidMount();
  expect(composer.state.body).toBe(draft.body);
  composer.componentWillUnmount();

  const other = makeWritePostPage({ place: samplePlace({ eid: 'p1' }) });
  await other.componentDidMount();
  expect(other.state.body).toBe('');
  expect(await readCurrentDraft()).toBeNull();
  expect(await readSavedDrafts()).toMatchObject([{ body: draft.body }]);
  other.componentWillUnmount();
});

describe('on its way to the server', () => {
  const steps = {
    upload: jest.fn(),
    findOnServer: jest.fn(),
    delivered: jest.fn(),
    reopen: jest.fn(),
  };
  const send = () =>
    deliver({ body: draft.body, type: 'none', postEid: null, photos: [], ...steps });
  beforeEach(() => jest.clearAllMocks());

  test('a review whose answer got lost is not sent twice', async () => {
    steps.upload.mockRejectedValueOnce(new Error('lost'));
    await send();
    expect(steps.reopen).toHaveBeenCalled();
    expect(await findSent(draft.body, null)).not.toBeNull();

    steps.findOnServer.mockRejectedValueOnce(new Error('offline'));
    await send();
    expect(steps.upload).toHaveBeenCalledTimes(1);
    expect(steps.reopen).toHaveBeenCalledTimes(2);

    steps.findOnServer.mockResolvedValueOnce(samplePost({ body: draft.body }));
    await send();
    expect(steps.upload).toHaveBeenCalledTimes(1);
    expect(steps.delivered).toHaveBeenCalledTimes(1);
    expect(sending.isPosting()).toBe(false);
  });

  test('photos that cannot be made smaller bring the review back', async () => {
    jest.mocked(resizeImages).mockRejectedValueOnce(new Error('broken'));
    await send();
    expect(steps.upload).not.toHaveBeenCalled();
    expect(steps.reopen).toHaveBeenCalled();
    expect(jest.mocked(showAlert).mock.lastCall?.[1]).toContain('help@nuvico.kr');
  });

  test('after a logout nothing is sent, opened or told', async () => {
    let resized!: (uris: string[]) => void;
    jest.mocked(resizeImages).mockReturnValueOnce(new Promise(resolve => (resized = resolve)));
    const sent = send();
    await settle();
    expect(sending.isPosting()).toBe(true);
    resetNodes();
    resized([]);
    await sent;
    expect(steps.upload).not.toHaveBeenCalled();
    expect(steps.reopen).not.toHaveBeenCalled();
    expect(showAlert).not.toHaveBeenCalled();
  });
});

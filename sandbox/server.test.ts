/*
 * Exercises a running sandbox through simulated phones, covering sessions, confirmation numbers,
 * sign-up, searches, posts, feeds and notifications. Every test starts with its own sandbox, so
 * posts and logins from one do not reach the next. Where a test needs time to pass or data to
 * vanish, it reaches into the sandbox object directly instead of using a query.
 */
import { startSandbox, type Sandbox } from './server';
import { createPhone, literal } from './testPhone';

/**
 * The helpers read this variable at the moment they are called, so a test may replace the sandbox
 * halfway and go on using them.
 */
let sandbox: Sandbox;

beforeEach(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  sandbox = await startSandbox(0);
});

afterEach(() => {
  // Closes whichever sandbox is current. A test that starts another one has to close the first
  // itself.
  sandbox.close();
  jest.restoreAllMocks();
});

const checkStatus = 'login {checkStatus(advertisingId: null) {login}}';
/**
 * A null login describes a guest, for whom the status is null instead of an object.
 */
const loggedInAs = (login: string | null) => ({
  data: { login: { checkStatus: login === null ? null : { login } } },
});

test('a login belongs to its session token until it ends', async () => {
  const phone = createPhone(sandbox);
  expect(await phone.query(checkStatus)).toEqual(loggedInAs(null));
  // Kept from before the login, to show below that the token after the login still contains it.
  const { token } = phone;
  await phone.logIn();
  expect(await phone.query(checkStatus)).toEqual(loggedInAs('haneul_eats'));
  expect(phone.token).toContain(token);
  // A second phone has its own session, so the login of the first must not show there.
  expect(await createPhone(sandbox).query(checkStatus)).toEqual(loggedInAs(null));

  // Ends the login from the server's side, while the phone still holds its token. Reading and
  // changing data must then both fail, whereas accepting the terms answers false without an error.
  sandbox.endLogins({ userEid: 'u1' });
  for (const query of ['home {posts(first: 1) {eid}}', 'me {updateTmapSync(enabled: true)}']) {
    expect(await phone.query(query)).toMatchObject({ error: { type: 'ACCESS_ERROR' } });
  }
  expect(await phone.query('login {acceptServiceTerms}')).toEqual({
    data: { login: { acceptServiceTerms: false } },
  });
  expect(await phone.query(checkStatus)).toEqual(loggedInAs(null));
  // After `checkStatus`, the phone can read again like any other without a login.
  expect(await phone.query('timeline {posts(first: 1) {eid}}')).toEqual({
    data: { timeline: { posts: [] } },
  });

  // The second way to end a login is the user's own logout, after which the status is that of a
  // guest at once.
  await phone.logIn();
  expect(await phone.query('login {logout}')).toEqual({ data: { login: { logout: true } } });
  expect(await phone.query(checkStatus)).toEqual(loggedInAs(null));
});

test('after a restart, logged-in users get an error, and guests can go on reading', async () => {
  const [user, guest] = [createPhone(sandbox), createPhone(sandbox)];
  await user.logIn();
  // Gives the guest a session before the restart as well, so that the two phones differ only in
  // the login.
  await guest.query(checkStatus);
  sandbox.close();
  sandbox = await startSandbox(0);
  // A phone belongs to the sandbox it was created with. To ask the new one, another phone is
  // created and takes over the old token.
  const read = (phone: typeof user) =>
    Object.assign(createPhone(sandbox), { token: phone.token }).query(
      'home {posts(first: 1) {eid}}',
    );
  expect(await read(user)).toMatchObject({ error: { type: 'ACCESS_ERROR' } });
  expect(await read(guest)).toHaveProperty('data');
});

const checkResult = (isValid: boolean) => ({
  data: { login: { checkSignupConfirmationNumber: isValid } },
});

test('an expired confirmation number is refused, and a new one works', async () => {
  const phone = createPhone(sandbox);
  await phone.logIn();
  const mobile = 'countryCallingCode: "82", mobileNumber: "01077778888"';
  // Returns a function that submits the number, so that a test can let the number expire between
  // receiving and entering it.
  const requestChange = async () => {
    await phone.query(
      `me {sendUpdateMobileNumberConfirmationNumber(${mobile}, password: "old-pass") {success errorCode}}`,
    );
    // The latest number is at the front of the list, which is why the second request also reads
    // the first entry.
    const { number } = sandbox.confirmations.sent[0]!;
    return () =>
      phone.query(
        `me {updateMobileNumber(${mobile}, confirmationNumber: "${number}", password: "old-pass") {success errorCode}}`,
      );
  };
  const submitExpired = await requestChange();
  sandbox.expireConfirmationNumbers();
  const expired = { success: false, errorCode: 'CONFIRMATION_NUMBER_EXPIRED' };
  expect(await submitExpired()).toEqual({ data: { me: { updateMobileNumber: expired } } });
  const done = { success: true, errorCode: null };
  // The inner call requests a new number, and the function it returns is called right away, before
  // that number can expire.
  expect(await (await requestChange())()).toEqual({ data: { me: { updateMobileNumber: done } } });
});

test('an incomplete mobile number is refused', async () => {
  const phone = createPhone(sandbox);
  await phone.logIn();
  // This is only the prefix of a mobile number. Sign-up and the change of a number must refuse it
  // with the same error code.
  const incomplete = 'countryCallingCode: "82", mobileNumber: "010"';
  const refused = { success: false, errorCode: 'INVALID_MOBILE_NUMBER' };
  expect(
    await phone.query(`login {sendSignupConfirmationNumber(${incomplete}) {success errorCode}}`),
  ).toEqual({ data: { login: { sendSignupConfirmationNumber: refused } } });
  expect(
    await phone.query(
      `me {sendUpdateMobileNumberConfirmationNumber(${incomplete}, password: "old-pass") {success errorCode}}`,
    ),
  ).toEqual({ data: { me: { sendUpdateMobileNumberConfirmationNumber: refused } } });
});

test('a sign-up number is valid until the account exists', async () => {
  const phone = createPhone(sandbox);
  const mobile = 'countryCallingCode: "82", mobileNumber: "01055554444"';
  const send = `login {sendSignupConfirmationNumber(${mobile}) {success errorCode}}`;
  await phone.query(send);
  const { number } = sandbox.confirmations.sent[0]!;
  sandbox.confirmations.sent[0]!.sentAt = new Date(2020, 0); // as if the user had needed years for the form
  // The check below uses the number from before this second request, so it fails if age or a
  // repeated request makes that number invalid.
  await phone.query(send);
  const check = `login {checkSignupConfirmationNumber(${mobile}, confirmationNumber: "${number}")}`;
  expect(await phone.query(check)).toEqual(checkResult(true));

  // The number lacks the leading 0 it had when the code was requested, and still has to count as
  // the same phone. The line break and the single-digit month and day are there to be normalized:
  // the status below expects '\n' and '1999-03-07'.
  const form = {
    country_calling_code: '82',
    mobile_number: '1055554444',
    confirmation_number: number,
    login: 'new_here',
    name: '새로온',
    introduction: '첫 줄\r\n둘째 줄',
    gender: 'other',
    birth_year: '1999',
    birth_month: '3',
    birth_day: '7',
  };
  // This login is already in use, so the sign-up fails. The confirmation number must survive that,
  // or the user could not correct the form and send it again.
  expect(await phone.upload('signup', { ...form, login: 'haneul_eats' })).toMatchObject({
    status: 'error',
  });
  expect(await phone.query(check)).toEqual(checkResult(true));

  // The account is created but the answer never arrives. The phone sees a broken connection, yet
  // its next status query must show it logged in as the new user.
  sandbox.setTrouble({ loseSignupResponse: true });
  await expect(phone.upload('signup', form)).rejects.toThrow('terminated');
  expect(
    await phone.query('login {checkStatus(advertisingId: null) {login introduction birthDate}}'),
  ).toEqual({
    data: {
      login: {
        checkStatus: {
          login: 'new_here',
          introduction: '첫 줄\n둘째 줄',
          birthDate: '1999-03-07',
        },
      },
    },
  });
  // Once the account exists, the number is used up, and a request for another one is refused
  // because the phone number has a user.
  expect(await phone.query(check)).toEqual(checkResult(false));
  expect(await phone.query(send)).toEqual({
    data: {
      login: { sendSignupConfirmationNumber: { success: false, errorCode: 'ALREADY_USER' } },
    },
  });
});

/**
 * Has to match the fields named in the query text below, since the response is cast to this type
 * without a check.
 */
type FoundPlace = {
  no: number;
  eid: string;
  attractive: boolean;
  newlyOpened: boolean;
  ratingScore: number;
  costRange: { rating: string } | null;
  remarks: { hasRoom: boolean; parkingType: string };
  bookingType: string;
};

/** The restaurants around the city hall, or all places there that match a `query` in the filters. */
async function findRestaurants(filters: object, paging = 'count: 30'): Promise<FoundPlace[]> {
  // The caller's filters are spread last, so they can replace any default, including the radius
  // and the sort key.
  const all = {
    radius: 3000,
    sortKey: 'popularity',
    isOpen: false,
    attractive: false,
    newlyOpened: false,
    hasRoom: false,
    parking: false,
    booking: false,
    ...filters,
  };
  const args = Object.entries(all)
    .map(([name, value]) => `${name}: ${literal(value)}`)
    .join(', ');
  // The two searches return the same shape, and the alias `found` in the query lets the code below
  // read either of them in the same way.
  const search = 'query' in filters ? 'searchPlaces' : 'fetchRestaurants';
  const { data } = await createPhone(sandbox).query(
    `map {cell(latitude: 37.5665, longitude: 126.978) {found: ${search}(${paging}, ${args}) {places {no eid attractive newlyOpened ratingScore costRange {rating} remarks {hasRoom parkingType} bookingType}}}}`,
    '/search',
  );
  const { map } = data as { map: { cell: { found: { places: FoundPlace[] } } } };
  return map.cell.found.places;
}

test.each<[object, (place: FoundPlace) => boolean]>([
  [{ attractive: true }, ({ attractive }) => attractive],
  [{ newlyOpened: true }, ({ newlyOpened }) => newlyOpened],
  [{ query: '새로오픈' }, ({ newlyOpened }) => newlyOpened],
  [{ minRatingScore: '4.0' }, ({ ratingScore }) => ratingScore >= 4],
  [{ costRatings: ['cheap'] }, ({ costRange }) => costRange?.rating === 'cheap'],
  [{ hasRoom: true }, ({ remarks }) => remarks.hasRoom],
  [{ parking: true }, ({ remarks }) => !['no', 'unknown'].includes(remarks.parkingType)],
  [{ booking: true }, ({ bookingType }) => bookingType.startsWith('book')],
])('a search with %j finds only such places', async (filter, matches) => {
  const places = await findRestaurants(filter);
  // Without this line, a filter that finds nothing would pass, because an empty list has no wrong
  // places.
  expect(places.length).toBeGreaterThan(0);
  expect(places.filter(place => !matches(place))).toEqual([]);
});

test('searches sort and page', async () => {
  const best = await findRestaurants({ sortKey: 'rating_score' });
  // Only the scores are compared, since places with equal scores may come in either order.
  const scores = best.map(({ ratingScore }) => ratingScore);
  expect(scores).toEqual(scores.toSorted((a, b) => b - a));

  const all = await findRestaurants({}, 'count: 60');
  // The second page must equal the entries from 31 on of the long list. The check of its first
  // number also makes sure that the page is not empty, as two empty lists would be equal.
  const next = await findRestaurants({}, 'count: 30, offset: 30');
  expect(next).toEqual(all.slice(30));
  expect(next[0]?.no).toBe(31);
});

test('a new post comes first in the lists and rates its place', async () => {
  const phone = createPhone(sandbox);
  await phone.logIn('01000000004');
  // Form fields are sent as text, so the rating goes out as '4.5' and comes back as the number
  // 4.5. The expected number 1 and count of 1 hold only if this user has not posted before.
  const post = { body: '맛있다', type: 'place', place_or_item_eid: 'p9', rating: '4.5' };
  expect(await phone.upload('create_post', post)).toMatchObject({
    status: 'okay',
    post: { no: 1, rating2: 4.5, place: { eid: 'p9', newlyRated: true } },
  });
  expect(
    await phone.query(
      'home {posts(first: 1) {body}} places {place(placeEid: "p9") {userRating {rating} userPostsCount}}',
    ),
  ).toEqual({
    data: {
      home: { posts: [{ body: '맛있다' }] },
      places: { place: { userRating: { rating: 4.5 }, userPostsCount: 1 } },
    },
  });
  // An unknown place gives an error code in the answer; the upload itself does not reject.
  expect(await phone.upload('create_post', { ...post, place_or_item_eid: 'gone' })).toEqual({
    status: 'error',
    errorCode: 'place_or_item_not_found',
  });
});

/**
 * The name of the list is used twice, as the field in the query and as the key in the response.
 */
const feed = async (phone: ReturnType<typeof createPhone>, list: string, args: string) => {
  const { data } = await phone.query(`timeline {${list}(${args}) {eid tid}}`);
  return (data as { timeline: Record<string, { eid: string; tid: string }[]> }).timeline[list]!;
};

test('a feed can be paged in both directions from a deleted post', async () => {
  const phone = createPhone(sandbox);
  await phone.logIn();
  const [newest, second, third, fourth] = await feed(phone, 'posts', 'first: 4');
  // The second and third posts are deleted while their tids are still held, as on a phone that
  // loaded them earlier.
  for (const { eid } of [second!, third!]) {
    sandbox.world.posts.remove(sandbox.world.posts.find(eid)!);
  }
  // From the deleted third post, the next older one is the fourth. In the other direction, `last`
  // returns what is newer than the second post, which is only the newest, although ten were asked
  // for.
  expect(await feed(phone, 'posts', `first: 1, after: "${third!.tid}"`)).toEqual([fourth]);
  expect(await feed(phone, 'posts', `last: 10, after: "${second!.tid}"`)).toEqual([newest]);
});

test('the first page of notifications contains every type, and one that the app does not know', async () => {
  const phone = createPhone(sandbox);
  await phone.logIn();
  const { data } = await phone.query('notifications {notifications(first: 20) {type}}');
  const { notifications } = (data as { notifications: { notifications: { type: string }[] } })
    .notifications;
  // Types repeat among the notifications, so the set reduces them to one each. The comparison is
  // exact, so both a missing type and an additional one on the first page fail the test.
  const kinds = new Set(notifications.map(({ type }) => type));
  expect([...kinds].toSorted()).toEqual([
    'badge_earned',
    'followed',
    'mentioned_in_comment',
    'mentioned_in_post',
    'pins_triggered',
    'post_comment_liked',
    'post_commented',
    'post_liked',
    'saves_triggered',
    'zone_season_master_losing',
    'zone_season_master_winning',
  ]);
});

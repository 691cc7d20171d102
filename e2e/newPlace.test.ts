import type { Page } from '@playwright/test';
import type { StoredPlace } from '../sandbox/data/places';
import type { Sandbox } from '../sandbox/server';
import { positionOf, toScreen } from '../src/map/geometry';
import { wgs84Distance } from '../src/util/mapMath';
import type { Coordinate } from '../src/util/records';
import { drag } from './gestures';
import { button, closeAlert, text } from './onTop';
import { expect, test } from './test';

const VIEWER = '01000000001';
const NAME = '금요일에 연 국수';

const heading = (page: Page, name: string) =>
  page.getByRole('heading', { name, exact: true }).last();
const newest = ({ world }: Sandbox) => [...world.places.values()].at(-1)!;

/** Searches for an address, once the page for it has opened. */
async function findAddress(page: Page, words: string) {
  await expect(heading(page, '주소로 찾기')).toBeVisible();
  await search(page, words);
}

async function search(page: Page, words: string) {
  const field = page.getByRole('searchbox').last();
  await field.fill(words);
  await field.press('Enter');
}

/** Searches for the new place on the home map, without a result, and chooses one of the ways to add it. */
async function addFromHome(page: Page, way: string) {
  await page.getByRole('searchbox').click();
  await search(page, NAME);
  await text(page, '신규 장소 등록').click();
  await text(page, way).click();
}

/** Expects this place as the only result on the home map, on its card or in the list. */
const expectOnMap = (page: Page, name: string) =>
  expect(page.getByText(new RegExp(`^1\\. .*${name}`)).first()).toBeInViewport();

/** Taps a point on the map that was opened last. */
async function tapMap(page: Page, center: Coordinate, zoom: number, point: Coordinate) {
  const frame = (await page.locator('.map').last().boundingBox())!;
  const { x, y } = toScreen({ ...center, zoom, heading: 0 }, frame, positionOf(point));
  await page.touchscreen.tap(frame.x + x, frame.y + y);
}

function pointIn(query: string): Coordinate {
  const [, latitude, longitude] = /latitude: (\S+), longitude: (\S+)\)/.exec(query)!;
  return { latitude: Number(latitude), longitude: Number(longitude) };
}

/** The point for which the map has last requested the buildings. */
async function mapCentre({ requests }: Sandbox): Promise<Coordinate> {
  const lastQuery = () =>
    requests.findLast(({ text: query }) => query.includes('nearbySpaces'))?.text ?? '';
  await expect.poll(lastQuery).not.toBe('');
  return pointIn(lastQuery());
}

/** Continues from the map to the form, past the list of places in the same building, if there are any. */
async function goToForm(page: Page) {
  await text(page, '다음').click();
  const isForm = heading(page, '장소 등록');
  const isCheck = heading(page, '장소 중복 확인');
  await expect(isForm.or(isCheck)).toBeVisible();
  if (await isCheck.isVisible()) await text(page, '다음').click();
  await expect(isForm).toBeVisible();
}

const ADDRESS = '서울 중구 남대문시장4길 21';

/** The ways to add a place. Each leads to the form, and returns the expected fields of the new place. */
const ways: Record<string, (page: Page, sandbox: Sandbox) => Promise<Partial<StoredPlace>>> = {
  async '주소 검색'(page, { world }) {
    const market = { latitude: 37.5592, longitude: 126.9777 };
    const [building] = world.buildings.near(market);
    await findAddress(page, '남대문시장4길');
    await text(page, ADDRESS).click();
    await expect(text(page, '빌딩 선택')).toBeVisible();
    await expect(async () => {
      await tapMap(page, market, 17, building!.location);
      await expect(page.getByText(`${ADDRESS} ${building!.name}`.trim())).toBeVisible({
        timeout: 2000,
      });
    }).toPass();
    await goToForm(page);
    return { spaceId: building!.id };
  },
  async '지도에서 위치 등록'(page, sandbox) {
    const center = await mapCentre(sandbox);
    const [building] = sandbox.world.buildings.near(center);
    await expect(async () => {
      await tapMap(page, center, 18, building!.location);
      await expect(page.getByText(building!.addressText)).toBeVisible({ timeout: 2000 });
    }).toPass();
    await goToForm(page);
    return { spaceId: building!.id, addressText: building!.addressText };
  },
  async '네이버에서 찾기 (국내)'(page) {
    await expect(heading(page, '국내 장소 등록')).toBeVisible();
    await page.getByRole('searchbox').last().press('Enter');
    await page.getByText(`새로연 ${NAME}`).first().click();
    await expect(heading(page, '장소 등록')).toBeVisible();
    return { name: `새로연 ${NAME}`, countryNid: 'korea' };
  },
  async '구글에서 찾기 (해외)'(page) {
    await expect(heading(page, '해외 장소 등록')).toBeVisible();
    await page.getByRole('searchbox').last().press('Enter');
    await page.getByText(`Corner ${NAME}`).click();
    await expect(heading(page, '장소 등록')).toBeVisible();
    return { countryNid: 'japan', googleId: 'gjapan0', spaceId: 0 };
  },
};

test.beforeEach(({ expectErrors }) => expectErrors(/status of 500/));

for (const os of ['android', 'ios'] as const) {
  for (const [way, find] of Object.entries(ways)) {
    test(`${os}: a new place appears on the map: ${way}`, async ({ openApp, sandbox }) => {
      const page = await openApp({ os, user: VIEWER });
      await addFromHome(page, way);
      const expectedFields = await find(page, sandbox);
      sandbox.setTrouble({ refuseNext: true });
      await text(page, '완료').click();
      await closeAlert(page);
      await text(page, '완료').click();
      await expect(heading(page, '장소 등록')).toHaveCount(0);
      await expectOnMap(page, NAME);
      expect(newest(sandbox)).toMatchObject(expectedFields);
    });
  }

  test(`${os}: a place is added at an address without a building`, async ({ openApp, sandbox }) => {
    const page = await openApp({ os, user: VIEWER });
    await addFromHome(page, '주소 검색');
    await findAddress(page, '서울광장');
    await text(page, '서울 중구 세종대로 110 서울광장').click();
    // The user moves the map before the server has returned the address of the first point.
    const addressQueries = () =>
      sandbox.requests.filter(({ text: query }) => query.includes('lookupAddressByLocation'));
    await expect.poll(() => addressQueries().length).toBeGreaterThan(0);
    sandbox.setTrouble({ delay: 2000, only: 'lookupAddressByLocation' });
    await drag(page, { x: 195, y: 600 }, { x: 195, y: 350 });
    await expect.poll(() => addressQueries().length).toBeGreaterThan(1);
    await text(page, '다음').click();
    await expect(heading(page, '장소 등록')).toHaveCount(0);
    await expect(async () => {
      await text(page, '다음').click();
      await expect(heading(page, '장소 등록')).toBeVisible({ timeout: 1000 });
    }).toPass();
    await text(page, '완료').click();
    await expect(heading(page, '장소 등록')).toHaveCount(0);
    const [first, last] = [addressQueries()[0]!, addressQueries().at(-1)!].map(({ text: query }) =>
      pointIn(query),
    );
    expect(wgs84Distance(newest(sandbox).location, last!)).toBeLessThan(30);
    expect(wgs84Distance(first!, last!)).toBeGreaterThan(100);
  });

  test(`${os}: a place that already exists in its building is selected instead of added`, async ({
    openApp,
    sandbox,
  }) => {
    const count = sandbox.world.places.size;
    const known = sandbox.world.places.get('pfamous')!;
    const building = sandbox.world.buildings.get(known.spaceId)!;
    const page = await openApp({ os, user: VIEWER });
    await addFromHome(page, '주소 검색');
    await findAddress(page, `${building.addressText} ${building.name}`);
    await text(page, building.addressText).click();
    await expect(async () => {
      await tapMap(page, building.location, 17, building.location);
      await text(page, '다음').click({ timeout: 1000 });
      await expect(heading(page, '장소 중복 확인')).toBeVisible({ timeout: 3000 });
    }).toPass();
    await text(page, known.name).click();
    await expect(heading(page, '장소 중복 확인')).toHaveCount(0);
    await expectOnMap(page, known.name);
    expect(sandbox.world.places.size).toBe(count);
  });

  test(`${os}: a review gets the new place, but not one that was cancelled while it was being added`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER });
    await button(page, '리뷰 쓰기').click();
    await text(page, '확인했어요').click();
    await text(page, '글쓰러 가기').click();
    await text(page, '장소').click();
    await expect(text(page, '지도보기')).toBeVisible(); // until it has the location
    await search(page, NAME);
    await text(page, '신규 장소 등록').click();
    await text(page, '구글에서 찾기 (해외)').click();
    sandbox.setTrouble({ delay: 3000, only: 'createPlace' });
    const responded = page.waitForResponse(response =>
      Boolean(response.request().postData()?.includes('createPlace')),
    );
    await ways['구글에서 찾기 (해외)']!(page, sandbox);
    await text(page, '완료').click();
    await text(page, '취소').click();
    await expect(text(page, '신규 장소 등록')).toBeVisible();
    await (await responded).finished();
    await expect(text(page, '신규 장소 등록')).toBeVisible();

    sandbox.setTrouble({ delay: 0 });
    await text(page, '신규 장소 등록').click();
    await text(page, '구글에서 찾기 (해외)').click();
    await expect(heading(page, '해외 장소 등록')).toBeVisible();
    await page.getByRole('searchbox').last().press('Enter');
    await page.getByText('麺屋 月あかり').click();
    await expect(page.getByText('평가하기')).toBeVisible();
    await expect(page.getByText(/麺屋 月あかり/).last()).toBeVisible();
  });

  test(`${os}: a place is moved out of its building and into another`, async ({
    openApp,
    sandbox,
  }) => {
    const { places } = sandbox.world;
    const isReported = () => places.get('pempty')!.reported.has('spaceUpdateReported');
    const page = await openApp({ os, user: VIEWER, link: 'https://nuvico.kr/p/empty' });
    const openAddress = async () => {
      await page.getByText('정보 수정/신고').click();
      await text(page, '장소정보 수정').click();
      await expect(text(page, '상세업종')).toBeVisible(); // the page below shows the address too
      await page
        .getByRole('button', { name: /해운대구/ })
        .last()
        .click();
      await button(page, /^주소/).click();
      await button(page, /^주소/).click();
    };
    const send = async () => {
      await text(page, '확인').click();
      await button(page, '뒤로').click();
      await text(page, '완료').click();
      await expect(heading(page, '장소정보 수정')).toHaveCount(0);
    };

    await openAddress();
    await text(page, '지도에서 빌딩 선택').click();
    await text(page, '위치 지정').click();
    await closeAlert(page);
    await text(page, '다음').click();
    await expect(page.getByText('빌딩명')).toHaveCount(0);
    await send();
    expect(isReported()).toBe(true);
    expect(sandbox.requests.at(-1)!.text).not.toContain('spaceId: 12');

    // As if the service had confirmed the correction.
    const place = places.get('pempty')!;
    Object.assign(place, { spaceId: 0, reported: new Set() });
    await openAddress();
    await text(page, '주소 검색').click();
    await findAddress(page, '남대문시장4길');
    await text(page, ADDRESS).click();
    const market = { latitude: 37.5592, longitude: 126.9777 };
    const [building] = sandbox.world.buildings.near(market);
    await expect(async () => {
      await tapMap(page, market, 17, building!.location);
      await text(page, '확인').click({ timeout: 1000 });
      await expect(page.getByText('빌딩명')).toBeVisible({ timeout: 3000 });
    }).toPass();
    await send();
    expect(isReported()).toBe(true);
  });

  test(`${os}: the English name of a place abroad is corrected, and kept when leaving its pages`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER, link: 'https://nuvico.kr/p/tokyo' });
    const leave = async () => {
      if (os === 'android') await page.goBack();
      else await drag(page, { x: 5, y: 400 }, { x: 300, y: 400 });
    };
    await page.getByText('정보 수정/신고').click();
    await text(page, '장소정보 수정').click();
    await button(page, /Menya Tsukiakari \(Marunouchi\)/).click();
    await button(page, /^영어명/).click();
    await page.getByRole('textbox', { name: '장소명' }).last().fill('Moonlight Noodles');
    if (os === 'android') {
      const keyboard = page.locator('.phone-keyboard');
      await keyboard.waitFor();
      await page.goBack(); // closes the keyboard
      await expect(keyboard).toHaveCount(0);
    }
    await leave();
    await expect(heading(page, '영어명')).toHaveCount(0);
    await expect(text(page, 'Moonlight Noodles (Marunouchi)')).toBeVisible();
    await leave();
    await expect(heading(page, '이름')).toHaveCount(1);
    await text(page, '완료').click();
    await expect(heading(page, '장소정보 수정')).toHaveCount(0);
    expect(sandbox.world.places.get('ptokyo')).toMatchObject({
      name: '麺屋 月あかり',
      nameTranslations: { en: 'Moonlight Noodles' },
      branchTranslations: { en: 'Marunouchi' },
    });
  });
}

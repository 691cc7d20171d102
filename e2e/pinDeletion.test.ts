/*
 * Deletes pins in bulk from the user's archive, and compares what the app says with the pins that
 * the sandbox server holds. Both tests open the archive through the profile tab, choose a deletion
 * from the menu, and confirm or cancel it. They change the server's places, pins and failures
 * directly, and read the remaining pins from the same world object.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server';
import { button, choose, expectAlert, text } from './onTop';
import { expect, test } from './test';

const VIEWER = '01000000001';

/**
 * Copies the keys at the moment of the call, so it has to be called again after a deletion.
 */
const pinned = ({ world }: Sandbox) => [...world.pins.of('u1').keys()];

test.beforeEach(({ expectErrors }) => expectErrors(/ERR_CONTENT_LENGTH_MISMATCH|Failed to load/));

for (const os of ['android', 'ios'] as const) {
  const openArchive = async (open: (options: object) => Promise<Page>) => {
    const page = await open({ os, user: VIEWER });
    await page.getByRole('tab', { name: '내 정보' }).click();
    await button(page, /^장소.*평가함$/).click();
    await expect(text(page, '내 장소')).toBeVisible();
    return page;
  };

  test(`${os}: all pins of closed places are deleted at once`, async ({ openApp, sandbox }) => {
    const places = pinned(sandbox).map(eid => sandbox.world.places.get(eid)!);
    // Opens all pinned places first, so that the first attempt finds nothing to delete and exactly
    // three are closed later.
    for (const place of places) place.status = 'open';
    const page = await openArchive(openApp);
    await choose(page, '폐점된 장소 핀 일괄 삭제');
    await expectAlert(page, '삭제할 핀이 없습니다.');

    for (const place of places.slice(0, 3)) place.status = 'expired';
    sandbox.setTrouble({ refuseNext: true });
    // The first round is refused and the second succeeds. As the count is checked before each
    // confirmation, the second round also proves that the refusal deleted nothing.
    for (const message of ['에러가 발생했습니다. 잠시 후에 다시 시도해주세요.', '삭제 요청 완료']) {
      await choose(page, '폐점된 장소 핀 일괄 삭제');
      await expect(text(page, /폐점된 3개의 장소핀이 모두 삭제됩니다/)).toBeVisible();
      expect(pinned(sandbox)).toHaveLength(places.length);
      await text(page, '삭제하기').click();
      await expectAlert(page, message);
    }
    expect(pinned(sandbox)).toHaveLength(places.length - 3);
  });

  test(`${os}: the chosen number of oldest pins is deleted`, async ({ openApp, sandbox }) => {
    sandbox.pinPlaces({ userEid: 'u1', count: 550 });
    const page = await openArchive(openApp);
    const chooseCount = async (count: string, question: RegExp) => {
      await choose(page, '오래된 장소 핀 삭제');
      const slider = page.getByRole('slider', { name: '삭제할 핀' });
      // The slider has to start at 100 whenever the sheet opens, whatever was chosen the time
      // before.
      await expect(slider).toHaveAttribute('aria-valuetext', '100개');
      await text(page, count).click();
      await expect(slider).toHaveAttribute('aria-valuetext', count);
      await button(page, '삭제').click();
      await expect(text(page, question)).toBeVisible();
    };
    // A number above the 550 existing pins can be chosen. Cancelling has to leave them all in
    // place.
    await chooseCount('1,000개', /가장 오래된 1000개의 장소핀이 삭제됩니다/);
    await text(page, '취소').click();
    await expect(text(page, '삭제하기')).toHaveCount(0);
    expect(pinned(sandbox)).toHaveLength(550);

    await chooseCount('200개', /가장 오래된 200개의/);
    await text(page, '삭제하기').click();
    await expectAlert(page, '삭제 요청 완료');
    expect(pinned(sandbox)).toHaveLength(350);

    // The server has deleted the pins, but the app cannot know that.
    sandbox.setTrouble({ loseDeletionResponse: true });
    await chooseCount('300개', /가장 오래된 300개의/);
    await text(page, '삭제하기').click();
    await expectAlert(
      page,
      '삭제 요청이 접수됐는지 확인하지 못했습니다. 하루 지나 앱을 재시작한 후 확인해주세요.',
    );
    // 550 - 200 = 350 pins were left before, and 350 - 300 = 50 remain, although the app could not
    // confirm the deletion.
    expect(pinned(sandbox)).toHaveLength(50);
  });
}

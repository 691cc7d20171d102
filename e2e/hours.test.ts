/*
 * Drives the app through Playwright on Android and iOS to change a place's closing days, hours,
 * vacation and services. Each test opens the place by its link, edits a form reached through
 * openCorrection, sends it with sendAfterRefusal and then reads the result on the place's page.
 * Values picked in a sheet count once finishSheet has closed it, so each sheet is finished before
 * the next step. The hours start folded, so the tests that read them call unfoldHours after
 * sending.
 */
import type { Page } from '@playwright/test';
import { openCorrection, sendAfterRefusal } from './corrections';
import { drag } from './gestures';
import { button, closeAlert, text } from './onTop';
import { expect, test } from './test';

const VIEWER = '01000000001';

/**
 * The same day can have a checkbox both in a sheet and in the form, so the last one in the
 * document is taken. The exact match keeps a short name from also finding longer ones.
 */
const box = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true }).last();

/** Turns the wheel with this name to a value. */
async function turnTo(page: Page, wheel: string, value: string) {
  // Without the exact match, a value such as '2시' would also find '12시' and '익일 2시'.
  await page.getByRole('slider', { name: wheel }).getByText(value, { exact: true }).click();
  // Waits until the wheel itself reports the value, so that the sheet is not finished while the
  // wheel is still turning.
  await expect(page.getByRole('slider', { name: wheel })).toHaveAttribute('aria-valuetext', value);
}
async function finishSheet(page: Page) {
  await page.getByRole('dialog').getByText('완료').click();
  // A sheet that lingers would make the next dialog lookup ambiguous, so it has to be gone from
  // the document, not just hidden.
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

/** Expands the hours on the place's page, which shows only today's hours at first. */
const unfoldHours = (page: Page) => page.getByRole('button', { expanded: false }).first().click();

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a bar's closing day changes from Sunday to Monday`, async ({ openApp, sandbox }) => {
    const page = await openApp({ os, user: VIEWER, link: 'https://nuvico.kr/p/night' });
    await openCorrection(page, '영업시간 변경');
    await text(page, '정기 휴무일').click();
    await button(page, '일').click();
    // Monday is ticked before Sunday is cleared, so the choice is not empty in between.
    await box(page, '월요일').click();
    await box(page, '일요일').click();
    await finishSheet(page);
    await button(page, '뒤로').click();
    await expect(text(page, '월요일 쉼')).toBeVisible();

    // Takes Monday out of the days with hours. The remaining old days are then joined as '화-토',
    // and Sunday, which is now open, gets its own row on the page.
    await box(page, '월요일').click();
    await text(page, '추가하기').click();
    await expect(text(page, '화-토')).toBeVisible();
    await sendAfterRefusal(page, sandbox);
    await unfoldHours(page);
    await expect(page.getByText('일 18:00 ~ 익일 02:00')).toBeVisible();
    await expect(page.getByText('월요일 쉼')).toBeVisible();
  });

  test(`${os}: hours are added to a place, with a break, until 2:00 and on holidays`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER, link: 'https://nuvico.kr/p/nohours' });
    await openCorrection(page, '영업시간 변경');
    // The form asks for the closing days before it takes hours, which sets the order of the steps
    // below.
    await expect(page.getByText('정기 휴무일을 먼저 입력하세요')).toBeVisible();
    await text(page, '정기 휴무일').click();
    await box(page, '주간휴무 없음').click();
    await page.getByRole('textbox').last().fill('라스트 오더는 한 시간 전');
    // The typed text is kept, whether one leaves with a swipe or the back button.
    if (os === 'ios') await drag(page, { x: 5, y: 300 }, { x: 300, y: 300 });
    else {
      // The first step back has to meet an open keyboard and the second a closed one. If the
      // keyboard had not appeared yet, the first would leave the form and the second would go one
      // page too far.
      const keyboard = page.locator('.phone-keyboard');
      await keyboard.waitFor();
      await page.goBack(); // closes the keyboard
      await expect(keyboard).toHaveCount(0);
      await page.goBack();
    }
    await text(page, '영업시간 추가').click();
    await text(page, '마감').click();
    // The opening time is left as offered, so this gives 11:00 to 02:00 of the next day.
    await turnTo(page, '시', '익일 2시');
    await finishSheet(page);
    await page.getByRole('switch', { name: '월-일 Break Time' }).click();
    await text(page, '시작').click();
    // The two wheels together make 16:30. The end of the break stays as offered, at 17:00.
    await turnTo(page, '시', '16시');
    await turnTo(page, '분', '30분');
    await finishSheet(page);

    await text(page, '공휴일/명절').click();
    await text(page, '공휴일').click();
    // Holidays have to be set to normal opening before hours of their own are added for them.
    await turnTo(page, '공휴일', '정상영업');
    await finishSheet(page);
    await button(page, '뒤로').click();
    await text(page, '공휴일 영업시간 추가').click();
    await text(page, '마감').click();
    await turnTo(page, '시', '23시');
    await finishSheet(page);
    await sendAfterRefusal(page, sandbox);

    await unfoldHours(page);
    const rows = ['월-일 11:00 ~ 익일 02:00', '공휴일 11:00 ~ 23:00', '라스트 오더는 한 시간 전'];
    for (const row of rows) await expect(page.getByText(row)).toBeVisible();
    // The break was entered once but is expected twice, in the daily row and in the holiday row.
    await expect(page.getByText('(b/t 16:30 ~ 17:00)')).toHaveCount(2);
  });

  test(`${os}: a vacation is removed, and another is added`, async ({ openApp, sandbox }) => {
    const page = await openApp({ os, user: VIEWER, link: 'https://nuvico.kr/p/vacation' });
    // A locator is looked up anew at each use, so this one serves for both the removal and the new
    // vacation.
    const vacation = page.getByText('임시휴무');
    await openCorrection(page, '영업시간 변경');
    await text(page, '임시 휴무').click();
    await expect(text(page, '종료일')).toBeVisible(); // in Honolulu, it is still the vacation's last day
    await box(page, '임시 휴무').click();
    await button(page, '뒤로').click();
    await expect(text(page, '없음')).toBeVisible();
    await sendAfterRefusal(page, sandbox);
    await expect(vacation).toHaveCount(0);

    await openCorrection(page, '영업시간 변경');
    await text(page, '임시 휴무').click();
    await box(page, '임시 휴무').click();
    await text(page, '종료일').click();
    // The sheet is finished without turning a wheel, which accepts the end date it offers.
    await finishSheet(page);
    await button(page, '뒤로').click();
    await sendAfterRefusal(page, sandbox);
    await expect(vacation).toBeVisible();
  });

  test(`${os}: the services of a place are corrected`, async ({ openApp, sandbox }) => {
    const page = await openApp({ os, user: VIEWER, link: 'https://nuvico.kr/p/nohours' });
    await openCorrection(page, '영업정보 추가');
    await expect(button(page, '완료')).toBeDisabled();
    // The order matters, because some tiles exclude each other and the later one wins: '발렛파킹'
    // clears '유료주차', and '유아의자' clears '노키즈존'. Neither of the cleared tiles is in the list
    // expected at the end.
    for (const tile of ['포장', '예약제', '유료주차', '발렛파킹', '노키즈존', '유아의자']) {
      await box(page, tile).click();
    }
    await expect(box(page, '유료주차')).not.toBeChecked();
    await page.getByRole('textbox').last().fill('주차는 뒷골목에');
    await sendAfterRefusal(page, sandbox);
    await expect(page.getByText('수정 요청이 접수됐습니다')).toBeVisible();
    await closeAlert(page);
    await expect(page.getByText('포장, 매장식사불가, 예약제, 발렛파킹, 유아의자')).toBeVisible();
    await expect(page.getByText('주차는 뒷골목에')).toBeVisible();
  });
}

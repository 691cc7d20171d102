/*
 * Fills in the forms that add or correct items, makers and keywords or report a problem, and
 * checks the outcome on the page and, in some tests, in the data of sandbox.world. Many tests
 * follow one pattern: refuseNext is set right before sending, the alert is closed, the input must
 * still be there, and sending again succeeds. Forms open on top of each other and share the button
 * text '완료', so it matters which form is in front at each click.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server';
import { openCorrection } from './corrections';
import { tapTwice } from './gestures';
import { button, closeAlert, text } from './onTop';
import { expect, test } from './test';

const VIEWER = '01000000001';

/**
 * The last match belongs to the form on top. The name may be just a part of the field's label.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name }).last();

/** Opens the form for a new item from an empty review. */
async function addItem(page: Page, name: string) {
  await button(page, '리뷰 쓰기').click();
  await text(page, '확인했어요').click();
  await text(page, '글쓰러 가기').click();
  await text(page, '상품').click();
  const search = page.getByRole('searchbox').last();
  await search.fill(name);
  // Creating an item is offered in the results, so the search has to be submitted first.
  await search.press('Enter');
  await text(page, '신규 상품 등록').click();
  // The searched name is carried over into the form. Checking it also waits until the form is
  // open.
  await expect(field(page, '상품명')).toHaveValue(name);
}

/**
 * Stops with the form for the new maker open and its name filled in. The caller still has to press
 * '완료', once for the maker and later once more for the item.
 */
async function chooseMaker(page: Page, name: string) {
  await text(page, '메이커').click();
  await page.getByRole('searchbox').last().fill(name);
  await expect(page.getByRole('button', { name: '한그릇식품' })).toHaveCount(0); // the popular makers are gone
  await text(page, '신규 메이커 등록').click();
  await expect(field(page, '메이커명')).toHaveValue(name);
}

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a new item with a new maker is added from a review`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER });
    await addItem(page, '쑥향 손칼국수');
    // The missing scheme is deliberate. It does not hinder adding the maker and is reported when
    // the item itself is sent.
    await field(page, 'URL').fill('shop.example.com');
    // '과자' is the type a new item starts with, and clicking it opens the choice of types.
    await text(page, '과자').click();
    await text(page, '라면').click();
    await text(page, '직접 입력').click();
    // The spaces around the word have to be trimmed: the type expected in the sandbox is '칼국수'.
    await field(page, '상세 타입').fill(' 칼국수 ');
    await text(page, '확인').click();
    await expect(text(page, '칼국수')).toBeVisible();

    await chooseMaker(page, '새벽제분');
    // Refuses the maker, not the item, because the maker's form is the one in front.
    sandbox.setTrouble({ refuseNext: true });
    await text(page, '완료').click();
    await expect(page.getByText('등록할 수 없는 메이커입니다')).toBeVisible();
    await closeAlert(page);
    await text(page, '완료').click();
    await expect(text(page, '새벽제분')).toBeVisible();

    // The maker's form has closed, so this click sends the item and brings up the error about its
    // URL.
    await text(page, '완료').click();
    await expect(page.getByText('URL 형식이 올바르지 않습니다.')).toBeVisible();
    await closeAlert(page);
    await field(page, 'URL').fill('https://shop.example.com');
    await text(page, '완료').click();
    await expect(page.getByText('평가하기')).toBeVisible();
    await expect(text(page, '쑥향 손칼국수')).toBeVisible();
    // The entries come in the order in which they were added, so the last item and the last maker
    // are the new ones. Comparing makerEid with the last maker's key proves that the two are
    // linked.
    expect([...sandbox.world.items.values()].at(-1)).toMatchObject({
      name: '쑥향 손칼국수',
      icon: 'ramen',
      type: '칼국수',
      makerEid: [...sandbox.world.makers.keys()].at(-1),
      url: 'https://shop.example.com',
    });
  });

  test(`${os}: a new item is added from the search, and its page opens`, async ({ openApp }) => {
    const page = await openApp({ os, user: VIEWER });
    // The pattern finds the tab even if its name goes on after this word.
    await page.getByRole('tab', { name: /^타임라인/ }).click();
    await button(page, '검색').click();
    await page.getByRole('tab', { name: '상품', exact: true }).click();
    const search = page.getByRole('searchbox');
    await search.fill('쑥향 손칼국수');
    await search.press('Enter');
    await text(page, '신규 상품 등록').click();
    await expect(field(page, '상품명')).toHaveValue('쑥향 손칼국수');
    await chooseMaker(page, '새벽제분');
    await text(page, '완료').click();
    // Waits until the maker's form is gone. Otherwise the next click on '완료' could hit that form
    // again instead of the item's.
    await expect(text(page, '메이커 정보')).toHaveCount(0);
    await text(page, '완료').click();
    await expect(page.getByRole('heading', { name: '쑥향 손칼국수' })).toBeVisible();
    // No type was chosen, so the item keeps the initial '과자'.
    await expect(text(page, '과자 · 새벽제분')).toBeVisible();
    // The text may lie below the visible part of the page, so being in the document is enough.
    await expect(text(page, '아직 리뷰가 없어요')).toBeAttached();
    await button(page, '뒤로').click();
    // Going back from the new item leads to the search with its text, not to the filled-in form.
    await expect(search).toHaveValue('쑥향 손칼국수');
  });

  test(`${os}: leaving while a new maker is being added does not change the item's form`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: VIEWER });
    await addItem(page, '쑥향 손칼국수');
    await field(page, '원어명').fill('Mugwort noodles');
    await chooseMaker(page, '새벽제분');
    // The delay keeps the maker's request under way while the test leaves two pages.
    sandbox.setTrouble({ delay: 4000, only: 'createMaker' });
    // The wait starts before the click so that the response cannot be missed, and it is awaited
    // further down. A request without a body gives undefined here and does not match.
    const responded = page.waitForResponse(
      response => response.request().postData()?.includes('createMaker') === true,
    );
    await text(page, '완료').click();
    await text(page, '취소').click();
    await expect(text(page, '신규 메이커 등록')).toBeVisible();
    await button(page, '뒤로').click();
    // The maker's answer arrives when the item's form is in front again. It must neither select
    // the maker, which stays '미지정', nor reset the typed names.
    await responded;
    await expect(field(page, '상품명')).toHaveValue('쑥향 손칼국수');
    await expect(field(page, '원어명')).toHaveValue('Mugwort noodles');
    await expect(text(page, '미지정')).toBeVisible();
  });
}

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a correction is accepted once its link is valid`, async ({ openApp, sandbox }) => {
    const page = await openApp({ os, user: VIEWER, link: 'https://nuvico.kr/i/famous' });
    await openCorrection(page, '상품정보 수정');
    await field(page, '상품명').fill('새벽시장 해장라면 매운맛');
    await field(page, '원어명').fill('Dawn Market Ramen');
    await field(page, 'URL').fill('shop.example.com');
    await text(page, '완료').click();
    await expect(page.getByText('URL 형식이 올바르지 않습니다.')).toBeVisible();
    await closeAlert(page);
    await field(page, 'URL').fill('https://shop.example.com');
    await text(page, '메이커').click();
    // Removing the maker counts as a correction too, and shows up below as 'makerUpdateReported'.
    await text(page, '미지정').click();

    sandbox.setTrouble({ refuseNext: true });
    await text(page, '완료').click();
    await expect(page.getByText('에러가 발생했습니다.')).toBeVisible();
    await closeAlert(page);
    await expect(field(page, '상품명')).toHaveValue('새벽시장 해장라면 매운맛');
    await text(page, '완료').click();
    // Not the fields, which are already hidden from screen readers while the correction is being sent.
    await expect(page.getByRole('heading', { name: '상품정보 수정' })).toHaveCount(0);
    const item = [...sandbox.world.items.values()].find(({ gid }) => gid === 'famous')!;
    // The original-language name is changed at once, while the name, the URL and the maker are
    // recorded as reported.
    expect(item.altName).toBe('Dawn Market Ramen');
    // Sorting makes the comparison independent of the order in which the reports were recorded.
    expect([...item.reported].toSorted()).toEqual([
      'makerUpdateReported',
      'nameUpdateReported',
      'urlUpdateReported',
    ]);
  });
}

/** Keywords and reports work in the same way for places and items. */
const subjects = [
  {
    what: 'place',
    link: 'https://nuvico.kr/p/famous',
    noun: '키워드',
    report: '중복 등록된 장소',
    keywordsOf: ({ world }: Sandbox) =>
      [...world.places.values()].find(({ gid }) => gid === 'famous')!.automaticKeywords,
  },
  {
    what: 'item',
    link: 'https://nuvico.kr/i/famous',
    noun: '태그',
    report: '중복 등록된 상품',
    // An item's keywords carry a flag, and the positive ones are left out here. The rest are
    // reduced to names, so that both subjects give a plain list that one test can compare.
    keywordsOf: ({ world }: Sandbox) =>
      [...world.items.values()]
        .find(({ gid }) => gid === 'famous')!
        .keywords.filter(({ positive }) => !positive)
        .map(({ name }) => name),
  },
];

for (const { what, link, noun, report, keywordsOf } of subjects) {
  test(`keywords of the ${what} are added, removed and restored`, async ({ openApp, sandbox }) => {
    const page = await openApp({ os: 'ios', user: VIEWER, link });
    const before = keywordsOf(sandbox);
    // The subject needs at least two keywords: the first is removed for good, the second is
    // removed and restored.
    const [first, second] = before;
    await openCorrection(page, `검색 ${noun} 추가`);
    await text(page, `${noun} 추가`).click();
    // The input is split at spaces, and the extra ones yield no empty keywords. It gives '새벽영업'
    // and '주차넓음', of which the second is deleted again before sending.
    await page.getByRole('textbox').last().fill(' 새벽영업  주차넓음 ');
    await text(page, '추가하기').click();
    await button(page, '주차넓음 삭제').click();
    await tapTwice(page, button(page, `${first} 삭제`), 100); // leaves the next one
    await button(page, `${second} 삭제`).click();
    await button(page, `${second} 되살리기`).click();

    sandbox.setTrouble({ refuseNext: true });
    await text(page, '완료').click();
    await closeAlert(page);
    // The removal is still pending after the refusal, so it can be sent again without repeating
    // the edits.
    await expect(button(page, `${first} 되살리기`)).toBeVisible();
    await text(page, '완료').click();
    // Waits until the form has closed, which means that the correction was accepted, before the
    // sandbox is read.
    await expect(page.getByText(`삭제할 ${noun}`)).toHaveCount(0);
    // Keywords a, b and c become b, c and '새벽영업': the restored one keeps its place, and the new
    // one goes to the end.
    expect(keywordsOf(sandbox)).toEqual([...before.slice(1), '새벽영업']);
  });

  test(`a refused report about the ${what} keeps its text`, async ({ openApp, sandbox }) => {
    const page = await openApp({ user: VIEWER, link });
    await openCorrection(page, '기타 신고');
    await expect(button(page, '보내기')).toBeDisabled();
    await page.getByRole('radio', { name: '기타' }).click();
    // Replaces the reason chosen just before, since one radio button of a group is selected at a
    // time.
    await page.getByRole('radio', { name: report }).click();
    await field(page, '상세 내용').fill('두 번 나와요');
    sandbox.setTrouble({ refuseNext: true });
    await text(page, '보내기').click();
    await expect(page.getByText('에러가 발생했습니다.')).toBeVisible();
    await closeAlert(page);
    await expect(field(page, '상세 내용')).toHaveValue('두 번 나와요');
    await text(page, '보내기').click();
    await expect(page.getByText('신고가 접수됐습니다')).toBeVisible();
    await expect(field(page, '상세 내용')).toHaveCount(0);
  });
}

test('a place is reported as closed, with a comment', async ({ openApp, sandbox }) => {
  // The first subject is the place.
  const page = await openApp({ user: VIEWER, link: subjects[0]!.link });
  await openCorrection(page, '폐점 신고');
  await page.getByRole('radio', { name: '직접 방문함' }).click();
  await field(page, '기타 입력').fill('간판이 바뀌었어요');
  sandbox.setTrouble({ refuseNext: true });
  await text(page, '보내기').click();
  await closeAlert(page);
  await expect(field(page, '기타 입력')).toHaveValue('간판이 바뀌었어요');
  await text(page, '보내기').click();
  await expect(page.getByText('신고가 접수됐습니다')).toBeVisible();
  await closeAlert(page);
  // The place's page shows the pending report right after it is sent.
  await expect(page.getByText('폐점/휴업 신고중')).toBeVisible();
});

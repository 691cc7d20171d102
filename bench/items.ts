import { measureOpenings, watchOpening } from './opening';
import { onPhone } from './phone';

const openFromSearch = () =>
  onPhone('/', { slowdown: 4 }, async ({ page }) => {
    await page.getByRole('tab', { name: /^타임라인/ }).tap();
    await page.getByRole('button', { name: '검색', exact: true }).tap();
    await page.getByRole('tab', { name: '상품', exact: true }).tap();
    const search = page.getByRole('searchbox');
    await search.fill('라면');
    await search.press('Enter');
    const found = page.getByRole('button', { name: /리뷰 \d+개/ }).first();
    await found.waitFor();
    await page.waitForTimeout(3000);
    const opening = watchOpening(page);
    await found.tap();
    return opening;
  });

/** Opening an item from search results, on a slow phone. */
export const run = () => measureOpenings('an item that was found', openFromSearch);

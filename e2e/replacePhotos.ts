import type { Page } from '@playwright/test';

/** Replaces all photos, since drawing them would delay the sandbox's other responses on a busy machine. */
export const replacePhotos = (page: Page) =>
  page.route('**/pictures/**', route =>
    route.fulfill({
      contentType: 'image/svg+xml',
      body: '<svg xmlns="http://www.w3.org/2000/svg"/>',
    }),
  );

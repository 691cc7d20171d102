import { copyText } from './clipboard';
import { showSystemActionSheet } from './systemActionSheet';
import type { SharedContent } from './types';

export type { SharedContent } from './types';

/** The phone's share sheet lists its apps; here the text can only be copied. */
export async function share({ message, url, title }: SharedContent): Promise<void> {
  const text = [message, url].filter(Boolean).join('\n');
  showSystemActionSheet(
    { title: title ?? '공유', message: text, options: ['복사', '닫기'], cancelButtonIndex: 1 },
    index => {
      if (index === 0) void copyText(text);
    },
  );
}

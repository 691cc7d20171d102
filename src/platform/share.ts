import { Share } from 'react-native';
import { os } from './os';
import type { SharedContent } from './types';

/** Opens the phone's share sheet. Android only shares texts, so it passes a URL on as one. */
export async function share(content: SharedContent): Promise<void> {
  if (os === 'ios') await Share.share(content);
  else await Share.share({ message: 'url' in content ? content.url : content.message });
}

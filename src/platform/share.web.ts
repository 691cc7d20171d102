import type { SharedContent } from './types';

export type { SharedContent } from './types';

export async function share(_content: SharedContent): Promise<void> {}

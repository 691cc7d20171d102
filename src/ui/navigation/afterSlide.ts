import { Navigator } from './Navigator';

/** Asks at once, but hands on what comes only when no page slides any more: drawing it would make it stumble. */
export async function afterSlide<Answer>(loading: Promise<Answer>): Promise<Answer> {
  try {
    return await loading;
  } finally {
    await new Promise<void>(resolve => Navigator.runAfterAnimations(resolve));
  }
}

import { os } from '../os';
import { whenIdle } from '../whenIdle';
import { addStyles } from './dom';

const faces = [
  ['Normal', 400],
  ['Medium', 500],
  ['SemiBold', 600],
  ['Bold', 700],
  ['ExtraBold', 800],
] as const;

/**
 * Declares the app's font, under the names that it has on Android and iOS, and the emoji font. Texts are visible
 * before the fonts are loaded.
 */
export function declareFonts(): void {
  const rules = faces.flatMap(([name, weight]) =>
    ['Pretendard', `Pretendard-${name}`].map(
      family =>
        `@font-face { font-family: '${family}'; font-weight: ${weight}; font-display: swap; src: url('/fonts/Pretendard-${weight}.woff2') format('woff2'); }`,
    ),
  );
  addStyles(rules.join('\n'));
  // If the first text triggered the download, the fonts would arrive after it and cause another layout.
  for (const [name, weight] of faces) {
    const family = os === 'ios' ? 'Pretendard' : `Pretendard-${name}`;
    void document.fonts.load(`${weight} 1em ${family}`);
  }

  // The emojis are declared first, because the later of two fonts draws the characters that both have. Their list is
  // so long that it blocks the browser for a while.
  whenIdle(() => {
    const emojis = document.createElement('link');
    emojis.rel = 'stylesheet';
    emojis.href = '/fonts/emoji.css';
    document.head.prepend(emojis);
  });
}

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

/** The app's typeface, under the names by which both systems know it, and emojis. No text waits. */
export function declareFonts(): void {
  const rules = faces.flatMap(([name, weight]) =>
    ['Pretendard', `Pretendard-${name}`].map(
      family =>
        `@font-face { font-family: '${family}'; font-weight: ${weight}; font-display: swap; src: url('/fonts/Pretendard-${weight}.woff2') format('woff2'); }`,
    ),
  );
  addStyles(rules.join('\n'));
  // Fetched for the first text, they would come after it, and the page would be laid out once more.
  for (const [name, weight] of faces) {
    const family = os === 'ios' ? 'Pretendard' : `Pretendard-${name}`;
    void document.fonts.load(`${weight} 1em ${family}`);
  }

  // The emojis come first: of two fonts with the same figure the later one draws it. There are so many
  // of them that the browser is busy with the list for a while.
  whenIdle(() => {
    const emojis = document.createElement('link');
    emojis.rel = 'stylesheet';
    emojis.href = '/fonts/emoji.css';
    document.head.prepend(emojis);
  });
}

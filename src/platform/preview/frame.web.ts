import { os } from '../os';
import { screen } from '../screen';
import { addStyles, element } from './dom';
import { declareFonts } from './fonts';

/** The number of steps, each of 7 × 15 whole pixels, in which the phone is scaled. */
const STEPS = 56;
const phone = { width: 7 * STEPS, height: 15 * STEPS, edge: 11 };
const scaled = (length: number) => `calc(${length}px * var(--scale))`;

/**
 * The phone's edge lies over the corners of its screen. A browser that rounds the corners of the screen itself does so
 * for each layer of the page, and lower layers show through.
 */
const styles = `
body { margin: 0; overflow: auto !important; background: #f6f1ec; }
#root { display: none !important; }
.frame { min-height: 100vh; box-sizing: border-box; padding: 20px; display: flex; flex-wrap: wrap;
  align-items: center; justify-content: center; gap: 24px 72px; color: #3b2f28;
  font: 15px/1.6 Pretendard, 'Apple SD Gothic Neo', 'Noto Sans KR', 'Noto Sans CJK KR', sans-serif; }
.frame h1 { margin: 0; font-size: 40px; line-height: 1.2; letter-spacing: -1px; color: #ff7b27; }
.frame p, .frame small { display: block; width: 240px; word-break: keep-all; }
.frame p { margin: 8px 0 24px; }
.frame small { margin-top: 20px; color: #3b2f2899; font-size: 13px; }
.frame-systems { display: inline-flex; padding: 4px; border-radius: 14px; background: #e9dfd6; }
.frame-systems a { padding: 7px 20px; border-radius: 10px; color: inherit; text-decoration: none; }
.frame-systems a[aria-current] { background: #fff; font-weight: 600; box-shadow: 0 1px 4px #3b2f2826; }
@media (max-width: 800px) {
  .frame { gap: 28px; flex-wrap: nowrap; }
  .frame p, .frame small { display: none; }
  .frame h1 { margin-bottom: 16px; font-size: 32px; }
  .frame-systems { flex-direction: column; }
}
.frame-phone { position: relative; width: ${scaled(phone.width)}; height: ${scaled(phone.height)};
  margin: ${scaled(phone.edge)}; }
.frame-phone iframe { display: block; width: ${phone.width}px; height: ${phone.height}px; border: 0;
  border-radius: 28px; background: #fff; transform: scale(var(--scale)); transform-origin: 0 0; }
.frame-phone::before { content: ''; position: absolute; z-index: 1; inset: 0; pointer-events: none;
  border-radius: ${scaled(os === 'ios' ? 47 : 35)}; box-shadow: 0 0 0 ${scaled(phone.edge)} #1d1918,
    0 0 0 ${scaled(phone.edge + 1.5)} #57504d, 0 30px 60px ${scaled(phone.edge)} #3b2f2833; }
.frame-phone::after { content: ''; position: absolute; left: 50%; transform-origin: 0 0;
  transform: scale(var(--scale)) translateX(-50%); background: #1d1918; ${
    os === 'ios'
      ? 'top: -1px; width: 156px; height: 31px; border-radius: 0 0 19px 19px;'
      : `top: ${scaled(6)}; width: 13px; height: 13px; border-radius: 50%;`
  } }`;

/** Scales the phone to the height of the window. Zooming in still enlarges it. */
function fitPhone() {
  if (window.devicePixelRatio !== screen.pixelRatio) return;
  const scale = Math.min(1, (window.innerHeight - 40) / (phone.height + 2 * phone.edge));
  // A pixel that the phone's screen covers only partly would also show what lies below the current page.
  const steps = STEPS * screen.pixelRatio;
  document.body.style.setProperty('--scale', String(Math.floor(scale * steps) / steps));
}

function systemLink(system: 'android' | 'ios', name: string): HTMLElement {
  const address = new URL(window.location.href);
  address.searchParams.set('os', system);
  const link = element('a', '', name);
  link.href = address.href;
  if (system === os) link.ariaCurrent = 'true';
  return link;
}

/** Draws a phone in which the app runs, for windows that are too wide for the app. */
export function drawFrame(): void {
  addStyles(styles);
  fitPhone();
  window.addEventListener('resize', fitPhone);
  declareFonts();

  const app = element('iframe', '');
  app.src = window.location.href;
  app.title = '누비코';
  app.addEventListener('load', () => app.contentWindow?.focus()); // so that it receives Escape, the back button
  const back =
    os === 'android'
      ? '브라우저의 뒤로 가기나 Esc가 휴대폰의 뒤로 버튼이에요.'
      : '왼쪽 끝에서 밀면 이전 화면으로 돌아가요.';

  document.body.append(
    element(
      'main',
      'frame',
      element(
        'div',
        '',
        element('h1', '', '누비코'),
        element('p', '', '내 주변 맛집 지도와 믿을 수 있는 리뷰'),
        element(
          'nav',
          'frame-systems',
          systemLink('android', 'Android'),
          systemLink('ios', 'iPhone'),
        ),
        element('small', '', back),
      ),
      element('div', 'frame-phone', app),
    ),
  );
}

import { addStyles, element } from '../../../platform/preview/dom';
import { toScreen } from '../geometry';
import type { Camera, Size } from '../geometry';
import type { MapEngine, Scene } from '../MapEngine';
import { createCameraMotion } from './cameraMotion';
import { followFingers } from './fingers';
import { createPinButtons } from './pinButtons';

const COMMAND_LENGTH = 400;

/** Draws the engine's map into an element of the page. Gives back what takes it down. */
export function createBrowserMap(frame: HTMLElement, engine: MapEngine): () => void {
  addMapStyles();
  const canvas = element('canvas', 'map-ground');
  const context = canvas.getContext('2d')!;
  const pins = createPinButtons(key => engine.markTapped(key));
  const map = element('div', 'map', canvas, pins.layer);
  let size: Size = { width: 0, height: 0 };
  let scene: Scene | null = null;
  let painting = 0;

  const motion = createCameraMotion(
    engine.firstCamera,
    (camera, gesture) => {
      repaint();
      engine.cameraMoved(camera, gesture);
    },
    camera => engine.cameraRested(camera),
  );

  function repaint() {
    painting ||= requestAnimationFrame(paint);
  }
  function paint() {
    painting = 0;
    const camera: Camera = motion.now();
    context.fillStyle = '#f3f1ec';
    context.fillRect(0, 0, canvas.width, canvas.height);
    pins.place(position => toScreen(camera, size, position));
  }

  const stopFollowing = followFingers(
    map,
    motion,
    () => size,
    () => engine.groundTapped(),
  );
  const observer = new ResizeObserver(() => {
    size = { width: frame.clientWidth, height: frame.clientHeight };
    canvas.width = size.width * devicePixelRatio;
    canvas.height = size.height * devicePixelRatio;
    paint();
    engine.laidOut(size);
  });

  frame.append(map);
  observer.observe(frame);
  engine.attach({
    draw(next) {
      if (next.marks !== scene?.marks) pins.draw(next.marks);
      scene = next;
      repaint();
    },
    moveCamera: to => motion.glide(to, COMMAND_LENGTH, false),
  });

  return () => {
    engine.attach(null);
    observer.disconnect();
    motion.stop();
    stopFollowing();
    cancelAnimationFrame(painting);
    map.remove();
  };
}

let hasStyles = false;

function addMapStyles() {
  if (hasStyles) return;
  hasStyles = true;
  addStyles(`
    .map { position: absolute; inset: 0; overflow: hidden; touch-action: none; user-select: none; }
    .map-ground { position: absolute; inset: 0; width: 100%; height: 100%; }
    .map-pins { position: absolute; inset: 0; pointer-events: none; }
    .map-pin {
      position: absolute; left: 0; top: 0; padding: 0; border: 0; pointer-events: auto;
      background: none center / 100% 100% no-repeat; font: 700 14px Pretendard, sans-serif;
      cursor: pointer;
    }
  `);
}

import { holding, toWorld } from '../geometry';
import type { Camera, Point, Size } from '../geometry';
import type { CameraMotion } from './cameraMotion';

/** A finger that stays within so many points taps. */
const TAP = 8;
const DOUBLE_TAP = { milliseconds: 300, points: 30 };
/** A fling glides on as if it kept its speed for so long. */
const FLING = { milliseconds: 220, slowest: 0.15 };
const WHEEL_REST = 150;

/**
 * Moves the map with fingers, mouse and wheel. Points are measured on the map itself: while a page or
 * a sheet carries the map along with the same finger, the map stands still in it.
 */
export function handleGestures(
  element: HTMLElement,
  motion: CameraMotion,
  size: () => Size,
  tapped: (point: Point) => void,
): () => void {
  const fingers = new Map<number, Point>();
  let trail: (Point & { time: number })[] = [];
  let start: Point | null = null;
  let dragging = false;
  /** The fingers have stopped a map that glided: their tap means nothing else. */
  let hasStopped = false;
  let lastTap: (Point & { time: number }) | null = null;
  let wheelRest: ReturnType<typeof setTimeout> | undefined;

  function pointOf(event: MouseEvent): Point {
    const { left, top } = element.getBoundingClientRect();
    return { x: event.clientX - left, y: event.clientY - top };
  }

  function pressed(event: PointerEvent) {
    const point = pointOf(event);
    hasStopped = motion.stop() || (hasStopped && fingers.size > 0);
    fingers.set(event.pointerId, point);
    start = fingers.size === 1 ? point : null;
    trail = [];
  }

  function moved(event: PointerEvent) {
    if (!fingers.has(event.pointerId)) return;
    const point = pointOf(event);
    if (!dragging && start && distance(start, point) < TAP) return;
    if (!dragging) {
      // From here on, the map hears of the finger wherever it goes.
      element.setPointerCapture(event.pointerId);
      dragging = true;
      fingers.set(event.pointerId, point);
      return;
    }
    const before = [...fingers.values()];
    fingers.set(event.pointerId, point);
    motion.jump(dragged(motion.now(), size(), before, [...fingers.values()]), true);
    trail = [...trail.filter(({ time }) => event.timeStamp - time < 80), at(point, event)];
  }

  function lifted(event: PointerEvent) {
    if (!fingers.delete(event.pointerId)) return;
    if (fingers.size > 0) {
      trail = [];
      return;
    }
    if (!dragging) {
      if (hasStopped) motion.rest();
      else if (event.type === 'pointerup' && event.target === element.firstChild) tap(event);
      return;
    }
    dragging = false;
    const [first] = trail;
    const last = trail.at(-1);
    const time = first && last ? last.time - first.time : 0;
    if (!first || !last || time === 0 || event.timeStamp - last.time > 50) {
      motion.rest();
      return;
    }
    const far = FLING.milliseconds / time;
    const way = { x: (last.x - first.x) * far, y: (last.y - first.y) * far };
    if (Math.hypot(way.x, way.y) < FLING.slowest * FLING.milliseconds) {
      motion.rest();
      return;
    }
    const { width, height } = size();
    const middle = { x: width / 2, y: height / 2 };
    const camera = motion.now();
    const goal = toWorld(camera, size(), { x: middle.x - way.x, y: middle.y - way.y });
    motion.glide(holding(camera, size(), goal, middle), 3 * FLING.milliseconds, true);
  }

  function tap(event: PointerEvent) {
    const point = at(pointOf(event), event);
    const isDouble =
      lastTap !== null &&
      point.time - lastTap.time < DOUBLE_TAP.milliseconds &&
      distance(point, lastTap) < DOUBLE_TAP.points;
    lastTap = isDouble ? null : point;
    if (isDouble) motion.glide(zoomed(motion.now(), size(), point, 1), 250, true);
    else tapped(point);
  }

  function rolled(event: WheelEvent) {
    event.preventDefault();
    motion.stop();
    const step = -event.deltaY / (event.ctrlKey ? 100 : 300);
    motion.jump(zoomed(motion.now(), size(), pointOf(event), step), true);
    clearTimeout(wheelRest);
    wheelRest = setTimeout(motion.rest, WHEEL_REST);
  }

  element.addEventListener('pointerdown', pressed);
  element.addEventListener('pointermove', moved);
  element.addEventListener('pointerup', lifted);
  element.addEventListener('pointercancel', lifted);
  element.addEventListener('wheel', rolled, { passive: false });
  return () => clearTimeout(wheelRest);
}

const at = (point: Point, event: Event) => ({ ...point, time: event.timeStamp });
const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

/** The ground stays under the point. */
function zoomed(camera: Camera, size: Size, point: Point, step: number): Camera {
  const ground = toWorld(camera, size, point);
  return holding({ ...camera, zoom: camera.zoom + step }, size, ground, point);
}

/** The ground stays under the finger, or under both of them. */
function dragged(camera: Camera, size: Size, before: Point[], after: Point[]): Camera {
  const ground = toWorld(camera, size, middleOf(before));
  const [a, b] = before;
  const [c, d] = after;
  if (!a || !b || !c || !d) return holding(camera, size, ground, middleOf(after));
  const turn = Math.atan2(d.y - c.y, d.x - c.x) - Math.atan2(b.y - a.y, b.x - a.x);
  const turned = {
    ...camera,
    zoom: camera.zoom + Math.log2(distance(c, d) / distance(a, b)),
    heading: camera.heading - (turn * 180) / Math.PI,
  };
  return holding(turned, size, ground, middleOf(after));
}

const middleOf = ([a, b]: Point[]): Point =>
  b ? { x: (a!.x + b.x) / 2, y: (a!.y + b.y) / 2 } : a!;

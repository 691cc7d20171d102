import { cameraShowing, toWorld } from '../geometry';
import type { Camera, Point, Size } from '../geometry';
import type { CameraMotion } from './cameraMotion';

/** A touch that moves less than this is a tap (points). */
const MAX_TAP_MOVE = 8;
const DOUBLE_TAP = { milliseconds: 300, points: 30 };
/** A fling moves the map as far as it would get in this time at the same speed, unless it is too slow. */
const FLING = { milliseconds: 220, minSpeed: 0.15 };
const WHEEL_END_DELAY = 150;

/**
 * Moves the map with touches, mouse and wheel. Points are relative to the map: if the same touch also drags a page or a
 * sheet that contains the map, the map does not move within it.
 */
export function handleGestures(
  element: HTMLElement,
  motion: CameraMotion,
  size: () => Size,
  onTap: (point: Point) => void,
): () => void {
  const touches = new Map<number, Point>();
  let recentPoints: (Point & { time: number })[] = [];
  let start: Point | null = null;
  let isDragging = false;
  /** The touches have stopped an animation of the map, so they do not count as a tap. */
  let hasStopped = false;
  let lastTap: (Point & { time: number }) | null = null;
  let wheelTimer: ReturnType<typeof setTimeout> | undefined;

  function pointOf(event: MouseEvent): Point {
    const { left, top } = element.getBoundingClientRect();
    return { x: event.clientX - left, y: event.clientY - top };
  }

  function handlePointerDown(event: PointerEvent) {
    const point = pointOf(event);
    hasStopped = motion.stop() || (hasStopped && touches.size > 0);
    touches.set(event.pointerId, point);
    start = touches.size === 1 ? point : null;
    recentPoints = [];
  }

  function handlePointerMove(event: PointerEvent) {
    if (!touches.has(event.pointerId)) return;
    const point = pointOf(event);
    if (!isDragging && start && distance(start, point) < MAX_TAP_MOVE) return;
    if (!isDragging) {
      // From now on, the map receives the events of this touch even outside of its area.
      element.setPointerCapture(event.pointerId);
      isDragging = true;
      touches.set(event.pointerId, point);
      return;
    }
    const before = [...touches.values()];
    touches.set(event.pointerId, point);
    motion.jump(dragged(motion.now(), size(), before, [...touches.values()]), true);
    recentPoints = [
      ...recentPoints.filter(({ time }) => event.timeStamp - time < 80),
      withTime(point, event),
    ];
  }

  function handlePointerUp(event: PointerEvent) {
    if (!touches.delete(event.pointerId)) return;
    if (touches.size > 0) {
      recentPoints = [];
      return;
    }
    if (!isDragging) {
      if (hasStopped) motion.rest();
      else if (event.type === 'pointerup' && event.target === element.firstChild) tap(event);
      return;
    }
    isDragging = false;
    const [first] = recentPoints;
    const last = recentPoints.at(-1);
    const time = first && last ? last.time - first.time : 0;
    if (!first || !last || time === 0 || event.timeStamp - last.time > 50) {
      motion.rest();
      return;
    }
    const factor = FLING.milliseconds / time;
    const offset = { x: (last.x - first.x) * factor, y: (last.y - first.y) * factor };
    if (Math.hypot(offset.x, offset.y) < FLING.minSpeed * FLING.milliseconds) {
      motion.rest();
      return;
    }
    const { width, height } = size();
    const middle = { x: width / 2, y: height / 2 };
    const camera = motion.now();
    const position = toWorld(camera, size(), { x: middle.x - offset.x, y: middle.y - offset.y });
    motion.animateTo(cameraShowing(camera, size(), position, middle), 3 * FLING.milliseconds, true);
  }

  function tap(event: PointerEvent) {
    const point = withTime(pointOf(event), event);
    const isDouble =
      lastTap !== null &&
      point.time - lastTap.time < DOUBLE_TAP.milliseconds &&
      distance(point, lastTap) < DOUBLE_TAP.points;
    lastTap = isDouble ? null : point;
    if (isDouble) motion.animateTo(zoomed(motion.now(), size(), point, 1), 250, true);
    else onTap(point);
  }

  function handleWheel(event: WheelEvent) {
    event.preventDefault();
    motion.stop();
    const step = -event.deltaY / (event.ctrlKey ? 100 : 300);
    motion.jump(zoomed(motion.now(), size(), pointOf(event), step), true);
    clearTimeout(wheelTimer);
    wheelTimer = setTimeout(motion.rest, WHEEL_END_DELAY);
  }

  element.addEventListener('pointerdown', handlePointerDown);
  element.addEventListener('pointermove', handlePointerMove);
  element.addEventListener('pointerup', handlePointerUp);
  element.addEventListener('pointercancel', handlePointerUp);
  element.addEventListener('wheel', handleWheel, { passive: false });
  return () => clearTimeout(wheelTimer);
}

const withTime = (point: Point, event: Event) => ({ ...point, time: event.timeStamp });
const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

/** Zooms around a point: the ground stays under it. */
function zoomed(camera: Camera, size: Size, point: Point, step: number): Camera {
  const ground = toWorld(camera, size, point);
  return cameraShowing({ ...camera, zoom: camera.zoom + step }, size, ground, point);
}

/** Moves the camera with one or two fingers: the ground stays under them. */
function dragged(camera: Camera, size: Size, before: Point[], after: Point[]): Camera {
  const ground = toWorld(camera, size, middleOf(before));
  const [a, b] = before;
  const [c, d] = after;
  if (!a || !b || !c || !d) return cameraShowing(camera, size, ground, middleOf(after));
  const rotation = Math.atan2(d.y - c.y, d.x - c.x) - Math.atan2(b.y - a.y, b.x - a.x);
  const rotatedCamera = {
    ...camera,
    zoom: camera.zoom + Math.log2(distance(c, d) / distance(a, b)),
    heading: camera.heading - (rotation * 180) / Math.PI,
  };
  return cameraShowing(rotatedCamera, size, ground, middleOf(after));
}

const middleOf = ([a, b]: Point[]): Point =>
  b ? { x: (a!.x + b.x) / 2, y: (a!.y + b.y) / 2 } : a!;

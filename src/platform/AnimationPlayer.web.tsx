import { useEffect, useMemo, useRef } from 'react';
import type { CSSProperties, ReactNode } from 'react';
import { View } from 'react-native';
import type { AnimationProps } from './types';

/** A value at a frame, and the handles of the curve that leads to the next one. */
interface Keyframe {
  t: number;
  s: number[];
  /** Holds the value until the next keyframe. */
  h?: 1;
  o?: Handle;
  i?: Handle;
}
type Handle = Record<'x' | 'y', number | number[]>;
type AnimatedValue = { a: 0; k: number | number[] } | { a: 1; k: Keyframe[] };
/** Anchor point, position, scale, rotation and opacity. */
type Transform = {
  a: { k: number[] };
  p: AnimatedValue;
  s: AnimatedValue;
  r: AnimatedValue;
  o: AnimatedValue;
};

type Path = { ty: 'sh'; ks: { k: Record<'v' | 'i' | 'o', number[][]> } };
type Fill = { ty: 'fl'; c: { k: number[] } };
type Shape = { it: (Path | Fill | ({ ty: 'tr' } & Transform))[] };

/** The part of Lottie's format that the app's animations use: filled paths that only move as a whole. */
interface LottieData {
  w: number;
  h: number;
  /** The number of frames, and the frames per second. */
  op: number;
  fr: number;
  /** From top to bottom, like the shapes within them. */
  layers: { ks: Transform; shapes: Shape[] }[];
}

/**
 * Plays an animation once and then shows its last frame. The browser moves the parts without the main thread, so the
 * animation stays smooth while the app is busy. Lottie's own player needs the main thread: animations stuttered, and
 * its size delayed them.
 */
export function AnimationPlayer({ data, onEnd, still = false, style }: AnimationProps) {
  const svg = useRef<SVGSVGElement>(null);
  const latestOnEnd = useRef(onEnd);
  useEffect(() => {
    latestOnEnd.current = onEnd;
  });

  const { w, h, op, fr, layers } = data as LottieData;
  // Only created once, because another render would restart the animation.
  const drawing = useMemo(() => {
    const timing = { frames: op, duration: still ? 0 : (op / fr) * 1000 };
    return layers.toReversed().map(({ ks, shapes }, n) => (
      <TransformGroup key={n} transform={ks} timing={timing}>
        {shapes.toReversed().map((shape, number) => (
          <TransformGroup
            key={number}
            transform={shape.it.find(part => part.ty === 'tr')!}
            timing={timing}
          >
            <path
              d={shape.it.map(part => (part.ty === 'sh' ? toPath(part) : '')).join('')}
              fill={colorOf(shape)}
            />
          </TransformGroup>
        ))}
      </TransformGroup>
    ));
  }, [op, fr, layers, still]);
  useEffect(() => {
    if (still) return undefined;
    const animations = svg.current!.getAnimations({ subtree: true });
    Promise.all(animations.map(({ finished }) => finished)).then(
      () => latestOnEnd.current?.(),
      () => {}, // the player was unmounted before the end
    );
    return () => {
      for (const animation of animations) animation.cancel();
    };
  }, [still]);

  return (
    <View style={style}>
      <svg ref={svg} viewBox={`0 0 ${w} ${h}`} height="100%">
        {drawing}
      </svg>
    </View>
  );
}

/** The number of frames and the duration (milliseconds). If that is 0, only the last frame is shown. */
interface Timing {
  frames: number;
  duration: number;
}

interface TransformGroupProps {
  transform: Transform;
  timing: Timing;
  children: ReactNode;
}

/** Nests one group per property, because browsers run animations of several properties on the main thread. */
function TransformGroup({ transform: { a, p, s, r, o }, timing, children }: TransformGroupProps) {
  const [x = 0, y = 0] = a.k;
  const transformOrigin = `${x}px ${y}px`;
  return (
    <AnimatedGroup timing={timing} value={o} toStyle={([percent]) => ({ opacity: percent! / 100 })}>
      <AnimatedGroup
        timing={timing}
        value={p}
        toStyle={([toX, toY]) => ({ transform: `translate(${toX! - x}px, ${toY! - y}px)` })}
      >
        <AnimatedGroup
          timing={timing}
          value={r}
          toStyle={([degrees]) => ({ transformOrigin, transform: `rotate(${degrees}deg)` })}
        >
          <AnimatedGroup
            timing={timing}
            value={s}
            toStyle={([across, down]) => ({
              transformOrigin,
              transform: `scale(${across! / 100}, ${down! / 100})`,
            })}
          >
            {children}
          </AnimatedGroup>
        </AnimatedGroup>
      </AnimatedGroup>
    </AnimatedGroup>
  );
}

interface AnimatedGroupProps {
  value: AnimatedValue;
  timing: Timing;
  toStyle: (value: number[]) => CSSProperties;
  children: ReactNode;
}

function AnimatedGroup({
  value,
  timing: { frames, duration },
  toStyle,
  children,
}: AnimatedGroupProps) {
  const keyframes = value.a === 1 ? value.k : [{ t: 0, s: [value.k].flat() }];
  const last = toStyle(keyframes.at(-1)!.s);

  function animate(element: SVGGElement | null) {
    if (keyframes.length === 1 || duration === 0) return;
    const cssKeyframes = keyframes.map(key => ({
      ...toStyle(key.s),
      offset: key.t / frames,
      easing: easing(key),
    }));
    // The value does not change before its first keyframe and after its last one.
    element?.animate(
      [{ ...cssKeyframes[0], offset: 0 }, ...cssKeyframes, { ...last, offset: 1 }],
      duration,
    );
  }
  return (
    <g ref={animate} style={last}>
      {children}
    </g>
  );
}

function colorOf({ it }: Shape): string {
  const [red = 0, green = 0, blue = 0] = it.find(part => part.ty === 'fl')!.c.k;
  return `rgb(${red * 255} ${green * 255} ${blue * 255})`;
}

/** Converts a path for SVG. The handles of its curves are relative to their points. */
function toPath({ ks }: Path): string {
  const { v, i, o } = ks.k;
  const pointAt = (n: number, handles: number[][]) =>
    v[n]!.map((value, axis) => value + handles[n]![axis]!).join(' ');
  const curves = v.map((_, n) => {
    const next = (n + 1) % v.length;
    return `C${pointAt(n, o)} ${pointAt(next, i)} ${v[next]!.join(' ')}`;
  });
  return `M${v[0]!.join(' ')}${curves.join('')}z`;
}

function easing({ h, o, i }: Keyframe): string {
  if (h === 1) return 'step-end';
  if (!o || !i) return 'linear';
  const [fromX, fromY, toX, toY] = [o.x, o.y, i.x, i.y].map(handle => [handle].flat()[0]);
  return `cubic-bezier(${fromX}, ${fromY}, ${toX}, ${toY})`;
}

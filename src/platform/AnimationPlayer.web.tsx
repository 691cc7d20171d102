import { useEffect, useMemo, useRef } from 'react';
import type { CSSProperties, ReactNode } from 'react';
import { View } from 'react-native';
import type { AnimationProps } from './types';

/** A value at a frame, and the handles of the curve that leads to the next one. */
interface Key {
  t: number;
  s: number[];
  /** The value stays until the next key. */
  h?: 1;
  o?: Handle;
  i?: Handle;
}
type Handle = Record<'x' | 'y', number | number[]>;
type Course = { a: 0; k: number | number[] } | { a: 1; k: Key[] };
/** Anchor, position, scale, turn and opacity. */
type Place = { a: { k: number[] }; p: Course; s: Course; r: Course; o: Course };

type Outline = { ty: 'sh'; ks: { k: Record<'v' | 'i' | 'o', number[][]> } };
type Fill = { ty: 'fl'; c: { k: number[] } };
type Shape = { it: (Outline | Fill | ({ ty: 'tr' } & Place))[] };

/** So much of Lottie's format do our animations need: filled outlines that move as a whole. */
interface Animation {
  w: number;
  h: number;
  /** How many frames it has, and how many a second. */
  op: number;
  fr: number;
  /** Like the shapes in them, from the uppermost down. */
  layers: { ks: Place; shapes: Shape[] }[];
}

/**
 * Plays an animation once and keeps its last frame. The browser moves the parts by itself, however busy
 * the app's script is. Lottie's own player is a script too: it stumbled, and came late for its size.
 */
export function AnimationPlayer({ data, onEnd, still = false, style }: AnimationProps) {
  const svg = useRef<SVGSVGElement>(null);
  const ended = useRef(onEnd);
  useEffect(() => {
    ended.current = onEnd;
  });

  const { w, h, op, fr, layers } = data as Animation;
  // Drawn once: it would begin anew.
  const picture = useMemo(() => {
    const clock = { frames: op, length: still ? 0 : (op / fr) * 1000 };
    return layers.toReversed().map(({ ks, shapes }, n) => (
      <Part key={n} place={ks} clock={clock}>
        {shapes.toReversed().map((shape, number) => (
          <Part key={number} place={shape.it.find(part => part.ty === 'tr')!} clock={clock}>
            <path
              d={shape.it.map(part => (part.ty === 'sh' ? toPath(part) : '')).join('')}
              fill={colorOf(shape)}
            />
          </Part>
        ))}
      </Part>
    ));
  }, [op, fr, layers, still]);
  useEffect(() => {
    if (still) return undefined;
    const moves = svg.current!.getAnimations({ subtree: true });
    Promise.all(moves.map(({ finished }) => finished)).then(
      () => ended.current?.(),
      () => {}, // it was taken away before its end
    );
    return () => {
      for (const move of moves) move.cancel();
    };
  }, [still]);

  return (
    <View style={style}>
      <svg ref={svg} viewBox={`0 0 ${w} ${h}`} height="100%">
        {picture}
      </svg>
    </View>
  );
}

/** How many frames it takes, and how long; without a length all rests in its last place. */
interface Clock {
  frames: number;
  length: number;
}

interface PartProps {
  place: Place;
  clock: Clock;
  children: ReactNode;
}

/** Steps within each other: what moves in two ways at once the browser leaves to the app's thread. */
function Part({ place: { a, p, s, r, o }, clock, children }: PartProps) {
  const [x = 0, y = 0] = a.k;
  const transformOrigin = `${x}px ${y}px`;
  return (
    <Step clock={clock} course={o} look={([percent]) => ({ opacity: percent! / 100 })}>
      <Step
        clock={clock}
        course={p}
        look={([toX, toY]) => ({ transform: `translate(${toX! - x}px, ${toY! - y}px)` })}
      >
        <Step
          clock={clock}
          course={r}
          look={([degrees]) => ({ transformOrigin, transform: `rotate(${degrees}deg)` })}
        >
          <Step
            clock={clock}
            course={s}
            look={([across, down]) => ({
              transformOrigin,
              transform: `scale(${across! / 100}, ${down! / 100})`,
            })}
          >
            {children}
          </Step>
        </Step>
      </Step>
    </Step>
  );
}

interface StepProps {
  course: Course;
  clock: Clock;
  look: (value: number[]) => CSSProperties;
  children: ReactNode;
}

function Step({ course, clock: { frames, length }, look, children }: StepProps) {
  const keys = course.a === 1 ? course.k : [{ t: 0, s: [course.k].flat() }];
  const last = look(keys.at(-1)!.s);

  function begin(element: SVGGElement | null) {
    if (keys.length === 1 || length === 0) return;
    const ways = keys.map(key => ({
      ...look(key.s),
      offset: key.t / frames,
      easing: easing(key),
    }));
    // What begins late or ends early rests meanwhile.
    element?.animate([{ ...ways[0], offset: 0 }, ...ways, { ...last, offset: 1 }], length);
  }
  return (
    <g ref={begin} style={last}>
      {children}
    </g>
  );
}

function colorOf({ it }: Shape): string {
  const [red = 0, green = 0, blue = 0] = it.find(part => part.ty === 'fl')!.c.k;
  return `rgb(${red * 255} ${green * 255} ${blue * 255})`;
}

/** The handles of a curve lie beside each point, relative to it. */
function toPath({ ks }: Outline): string {
  const { v, i, o } = ks.k;
  const beside = (n: number, handles: number[][]) =>
    v[n]!.map((value, axis) => value + handles[n]![axis]!).join(' ');
  const curves = v.map((_, n) => {
    const next = (n + 1) % v.length;
    return `C${beside(n, o)} ${beside(next, i)} ${v[next]!.join(' ')}`;
  });
  return `M${v[0]!.join(' ')}${curves.join('')}z`;
}

function easing({ h, o, i }: Key): string {
  if (h === 1) return 'step-end';
  if (!o || !i) return 'linear';
  const [fromX, fromY, toX, toY] = [o.x, o.y, i.x, i.y].map(handle => [handle].flat()[0]);
  return `cubic-bezier(${fromX}, ${fromY}, ${toX}, ${toY})`;
}

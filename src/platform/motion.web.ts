import { addressParameter } from './preview/addressParameter';

/** Tests and benchmarks turn on reduced motion with `?reduced-motion`. */
export function isMotionReduced(): boolean {
  return (
    addressParameter('reduced-motion') !== null ||
    window.matchMedia('(prefers-reduced-motion: reduce)').matches
  );
}

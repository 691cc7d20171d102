/** Reserves horizontal touches from the left edge for the back swipe. Phones need no code for this. */
export function useEdgeTouch(_isEnabled: boolean, _edgeWidth: number): void {}

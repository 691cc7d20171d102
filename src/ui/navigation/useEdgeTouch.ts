/** A finger that goes sideways from the left edge belongs to the back swipe. So it is on phones. */
export function useEdgeTouch(_isSwiped: boolean, _edgeWidth: number): void {}

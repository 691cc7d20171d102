import type { View } from 'react-native';

// Only browsers need these. Phones do not draw what has left the screen, and order rows only by their position.

export function skipOffScreen(_view: View | null): void {}

export function moveRowsAtRest(_row: View | undefined): void {}

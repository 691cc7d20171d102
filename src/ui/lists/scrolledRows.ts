import type { View } from 'react-native';

// A phone draws nothing that has left the screen, and its rows have no order but their place.

export function skipOffScreen(_view: View | null): void {}

export function moveRowsAtRest(_row: View | undefined): void {}

export function showToast(text: string): void {
  void import('./preview/toast').then(({ drawToast }) => {
    drawToast(text);
  });
}

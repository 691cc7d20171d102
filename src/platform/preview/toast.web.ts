export function drawToast(text: string): void {
  const toast = document.createElement('output');
  toast.textContent = text;
  toast.style.cssText = 'position:fixed;bottom:100px;left:40px;background:#333;color:#fff';
  document.body.append(toast);
  setTimeout(() => toast.remove(), 2000);
}

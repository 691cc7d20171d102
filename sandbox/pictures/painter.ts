import { parentPort } from 'node:worker_threads';
import { cutSquare, paint } from './paint';
import { drawScene, type PictureWish } from './scenes';

export type Order = {
  no: number;
  wish: PictureWish;
  isSquare: boolean;
  width: number;
  type: string;
};
export type Delivery = { no: number; body: Uint8Array | null; error?: string };

async function fulfil({ no, wish, isSquare, width, type }: Order): Promise<Delivery> {
  try {
    const scene = drawScene(wish);
    return { no, body: scene && (await paint(isSquare ? cutSquare(scene) : scene, width, type)) };
  } catch (error) {
    return { no, body: null, error: String(error) };
  }
}

parentPort?.on('message', (order: Order) => {
  // oxlint-disable-next-line unicorn/require-post-message-target-origin -- a thread, no window
  void fulfil(order).then(delivery => parentPort?.postMessage(delivery));
});

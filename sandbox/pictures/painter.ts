/*
 * Runs in a worker thread: each message is a request to draw one picture, answered by one message
 * with the same `no`. Requests can overlap and finish out of order, so the sender matches replies
 * by that number.
 */
import { parentPort } from 'node:worker_threads';
import { cutSquare, paint } from './paint';
import { drawScene, type PictureOptions } from './scenes';

export type PaintRequest = {
  no: number;
  picture: PictureOptions;
  isSquare: boolean;
  /**
   * Pixels of the finished image, whereas `picture.width` sets the scene's coordinates.
   */
  width: number;
  type: string;
};
export type PaintResult = { no: number; body: Uint8Array | null; error?: string };

async function handleRequest({
  no,
  picture,
  isSquare,
  width,
  type,
}: PaintRequest): Promise<PaintResult> {
  // A failure is sent back as text; without a reply the sender would wait forever.
  try {
    const scene = drawScene(picture);
    return { no, body: scene && (await paint(isSquare ? cutSquare(scene) : scene, width, type)) };
  } catch (error) {
    return { no, body: null, error: String(error) };
  }
}

parentPort?.on('message', (request: PaintRequest) => {
  // oxlint-disable-next-line unicorn/require-post-message-target-origin -- a thread, no window
  void handleRequest(request).then(result => parentPort?.postMessage(result));
});

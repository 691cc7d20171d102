import { ProcessingFlash } from '../ui/ProcessingFlash';
import { modal } from './modalNode';

interface Options {
  /** Set this when a popup may be open, so that it stays open. */
  isOverPopup?: boolean;
}

/** Blocks all touches until the promise has settled, so that a second press cannot start the work again. */
export async function whileProcessing<Result>(
  work: Promise<Result>,
  { isOverPopup = false }: Options = {},
): Promise<Result> {
  const open = isOverPopup ? modal.openModalWithComponent2 : modal.openModalWithComponent;
  const close = open(ProcessingFlash, {});
  try {
    return await work;
  } finally {
    close();
  }
}

import { ProcessingFlash } from '../ui/ProcessingFlash';
import { modal } from './modalNode';

interface Options {
  /** A popup may be open, and stays. */
  isOverPopup?: boolean;
}

/** Lets nobody touch anything until the work has ended, or a second press would start it again. */
export async function whileProcessing<Result>(
  work: Promise<Result>,
  { isOverPopup = false }: Options = {},
): Promise<Result> {
  const open = isOverPopup ? modal.openModalWithComponent2 : modal.openModalWithComponent;
  const uncover = open(ProcessingFlash, {});
  try {
    return await work;
  } finally {
    uncover();
  }
}

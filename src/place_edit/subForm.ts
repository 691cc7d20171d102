import { nodeIndex } from '../core/nodeIndex';

/**
 * For the node of a page that asks for a part of what the page below sends. It has no button to confirm:
 * whichever way people leave, its `saveWithBack` hands over what they chose.
 */
export const subForm = {
  componentDidMount(): void {
    nodeIndex.actions.log('page_loaded');
  },
  done(): void {
    nodeIndex.actions.do(nodeIndex.routes.rootBack, 'button_pressed:done');
  },
};

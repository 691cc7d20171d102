import { nodeIndex } from '../core/nodeIndex';

/**
 * The common part of pages that edit a part of the form below. They have no submit button: `saveWithBack`
 * returns their values whenever they close.
 */
export const subForm = {
  componentDidMount(): void {
    nodeIndex.actions.log('page_loaded');
  },
  done(): void {
    nodeIndex.actions.do(nodeIndex.routes.rootBack, 'button_pressed:done');
  },
};

/*
 * Shares the place's photo grid itself, so both always look alike.
 */
import { placePhotosPage } from './placePhotosPage';

export const itemPhotosPage = placePhotosPage;

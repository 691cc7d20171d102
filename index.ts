import { startApp } from './src/platform/startApp';
import { OpenedPage } from './src/shell/openedPage';

startApp(() => OpenedPage);

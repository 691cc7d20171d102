import { startApp } from './src/platform/startApp';
import { openPage } from './src/shell/openedPage';

startApp(() => openPage());

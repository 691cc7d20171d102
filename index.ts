import { startApp } from './src/platform/startApp';
import { openPage } from './src/shell/routes/openedPage';

startApp(() => openPage());

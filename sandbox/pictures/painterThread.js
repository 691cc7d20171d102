// Worker threads do not inherit the TypeScript loader, so this one registers it first.
require('tsx/cjs');
require('./painter.ts');

// A thread knows no TypeScript until somebody teaches it.
require('tsx/cjs');
require('./painter.ts');

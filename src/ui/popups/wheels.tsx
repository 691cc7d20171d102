// Android and the preview draw their own wheels; wheels.ios.tsx has the iPhone's.
export { CustomDatePicker as DateWheels } from './CustomDatePicker';
export { CustomPicker as ValueWheel } from './CustomPicker';

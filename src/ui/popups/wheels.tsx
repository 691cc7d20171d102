// Android and the browser preview use the app's own wheels. See wheels.ios.tsx for the native ones of iOS.
export { CustomDatePicker as DateWheels } from './CustomDatePicker';
export { CustomPicker as ValueWheel } from './CustomPicker';

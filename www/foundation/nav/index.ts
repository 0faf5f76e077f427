export { ICON } from '../host/titleBar';
export { leaveApp } from '../page/backKey';
export { announcer } from './changes';
export { useBackKey, useClose, useHere, useLayer, useReturn, useShown, useTitleBar } from './hooks';
export type { ScreenComponent, ScreenProps, Visit } from './screen';
export { ask, go, goBack, isFirst, isOpen, type StackOptions, startStack } from './stack';

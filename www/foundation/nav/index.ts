export { useBackKey, useClose, useFront, useShown, useTitleBar } from './hooks';
export type { ScreenComponent, ScreenProps, Visit } from './screen';
export { go, goBack, leaveApp, type StackOptions, startStack } from './stack';

import './style.css';

export { Button } from './Button';
export * from './dialogs';
export { failureText, isForbidden, tellFailures } from './failures';
export { Field, GrowingText, PickField, RadioField, Switch } from './fields';
export { Form, useForm } from './form';
export { Header } from './Header';
export { lineIcons } from './icons';
export { type LoadedValue, useLoaded, useSettled } from './loaded';
export { MoreButton, MoreRows } from './more';
export { type Opened, openPage, openSheet } from './overlay';
export { type Paged, PagedList, usePaged } from './paged';
export { ListEnd, PullArea } from './pull';
export { Avatar, Picture, Row, Rows } from './rows';
export { Empty, Failed, Loading, Spinner } from './states';
export { Tabs } from './Tabs';
export { isFirstTap } from './taps';
export { Branch } from './tree';

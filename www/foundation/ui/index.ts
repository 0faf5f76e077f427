import './style.css';

export { Button } from './Button';
export * from './dialogs';
export { tellFailures } from './failures';
export { Field, GrowingText, Switch } from './fields';
export { Header } from './Header';
export { type Opened, openOverlay } from './overlay';
export { type Paged, PagedList, usePaged } from './paged';
export { ListEnd, PullArea } from './pull';
export { Avatar, Picture, Row, Rows } from './rows';
export { Empty, Failed, Loading, Spinner } from './states';

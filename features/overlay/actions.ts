import { openDialog } from '../base/dialog/actions';

export const openPageReloadDialog = () => openDialog('PageReloadDialog');

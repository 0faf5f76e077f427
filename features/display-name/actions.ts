/*
 * Opens the name prompt; called without props it leaves canGoBack unset, which disables
 * cancelling.
 */
import { openDialog } from '../base/dialog/actions';
import type { DisplayNamePromptProps } from './types';

export const openDisplayNamePrompt = (props: DisplayNamePromptProps = {}) => openDialog('DisplayNamePrompt', props);

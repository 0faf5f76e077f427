import type { ComponentType } from 'react';
import { connect } from 'react-redux';

import { translate } from '../../i18n/functions';
import type { RootState } from '../../redux/types';
import type { ToolbarButtonProps } from '../types';

/** Joins a toolbar button to the store and to the texts. `Own` is what its callers give it beside the usual. */
export const connectButton = <Own extends object = {}>(
    button: ComponentType<any>,
    mapStateToProps: (state: RootState, ownProps: ToolbarButtonProps & Own) => object = () => ({})
): ComponentType<ToolbarButtonProps & Own> => translate(connect(mapStateToProps)(button)) as any;

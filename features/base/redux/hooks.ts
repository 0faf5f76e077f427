// biome-ignore lint/style/noRestrictedImports: this is where they become typed.
import { useDispatch as useAnyDispatch, useSelector as useAnySelector, useStore as useAnyStore } from 'react-redux';

import type { Dispatch, GetState, RootState } from './types';

/** The store's hooks, knowing this client's state and actions. */
export const useDispatch = useAnyDispatch.withTypes<Dispatch>();
export const useSelector = useAnySelector.withTypes<RootState>();

/** For reading now and then; `useSelector` also tells of changes. */
export const useGetState = (): GetState => useAnyStore().getState as GetState;

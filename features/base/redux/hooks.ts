// biome-ignore lint/style/noRestrictedImports: this is where they become typed.
import { useDispatch as useAnyDispatch, useSelector as useAnySelector } from 'react-redux';

import type { Dispatch, RootState } from './types';

/** The store's hooks, knowing this client's state and actions. */
export const useDispatch = useAnyDispatch.withTypes<Dispatch>();
export const useSelector = useAnySelector.withTypes<RootState>();

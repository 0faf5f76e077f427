/*
 * Draws the sheet named in the store from a local copy, `drawn`, because the store's name is gone
 * as soon as the sheet is closed while the slide out still needs its component and properties.
 * Opening copies name and properties at once; closing sets `leaving`, which starts the slide and a
 * timer that empties the copy.
 */
import { type ComponentType, useEffect, useState } from 'react';

import { useSelector } from '../../redux/hooks';
import { TapShield } from '../../ui/components/TapShield';
import { SHEET_SLIDE_DURATION } from '../constants';
import { SheetLeavingContext } from '../hooks';
import type { SheetComponents, SheetName } from '../types';

interface Drawn {
    sheet?: SheetName;
    sheetProps?: object;
}

/** Draws the open bottom sheet, and one just closed until it has slid away. */
export function SheetHost({ sheets }: { sheets: SheetComponents }) {
    const sheet = useSelector(state => state['features/base/dialog'].sheet);
    const sheetProps = useSelector(state => state['features/base/dialog'].sheetProps);
    const reducedUI = useSelector(state => state['features/base/responsive-ui'].reducedUI);
    const [drawn, setDrawn] = useState<Drawn>({});
    const leaving = !sheet && Boolean(drawn.sheet);

    // Setting state while rendering makes React render again before anything is drawn. The
    // comparison ends this: after the copy both sides are equal.
    if (sheet && (sheet !== drawn.sheet || sheetProps !== drawn.sheetProps)) {
        setDrawn({ sheet, sheetProps });
    }
    useEffect(() => {
        if (!leaving) {
            return undefined;
        }
        const timer = setTimeout(() => setDrawn({}), SHEET_SLIDE_DURATION);

        // A sheet opened during the slide ends `leaving`; without this the old timer would wipe
        // the new one.
        return () => clearTimeout(timer);
    }, [leaving]);

    const Sheet = drawn.sheet && (sheets[drawn.sheet] as ComponentType<object>);

    return (
        <>
            {Sheet && !reducedUI && (
                <SheetLeavingContext.Provider value={leaving}>
                    <Sheet {...drawn.sheetProps} />
                </SheetLeavingContext.Provider>
            )}
            {/* Also over what a closed sheet uncovers. */}
            <TapShield shows={sheet} />
        </>
    );
}

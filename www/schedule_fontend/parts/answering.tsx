import { goBack, type ScreenProps, useShown } from '../../foundation/nav';

/** A screen that answers the one below, which gives it `options`. After a restart nobody waits, and it closes. */
export const answering = <Options,>(Screen: (props: { options: Options }) => preact.ComponentChild) =>
    function Answering({ options }: ScreenProps) {
        useShown(() => {
            if (!options) {
                goBack();
            }
        });

        return options ? <Screen options={options} /> : null;
    };

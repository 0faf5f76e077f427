/*
 * Opens a page from a button and closes it through the close function that openPage hands to its
 * content.
 */
import { Button, Header, openPage } from '../../foundation/ui';

/**
 * The button wraps close so that the click event isn't passed to it.
 */
const openModal = () =>
    openPage(
        close => (
            <>
                <Header title='This is a Modal' onBack={close} />
                <Button class='wide' onClick={() => close()}>
                    Close
                </Button>
            </>
        ),
        'This is a Modal'
    );

export const Modal = () => (
    <>
        <Header title='Modal' />
        <Button class='wide' onClick={() => void openModal()}>
            Open
        </Button>
    </>
);

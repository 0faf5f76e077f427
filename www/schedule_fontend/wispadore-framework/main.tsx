/** Shows what the page framework does. Each page here can be opened by its own file name. */
import { StackView, type View } from '../../foundation/wispadore';
import { Index } from './Index';
import { Modal } from './Modal';
import { Forward, Routing } from './Routing';
import { Theme } from './Theme';

const screens: Record<string, View> = {
    index: Index,
    modal: Modal,
    theme: Theme,
    'routing/index': Routing,
    'routing/forward': Forward
};

StackView({
    home: screens[document.body.dataset.view!],
    pages: {
        'wispadore-framework/index.html': Index,
        'wispadore-framework/modal.html': Modal,
        'wispadore-framework/theme.html': Theme,
        'wispadore-framework/routing/index.html': Routing,
        'wispadore-framework/routing/forward.html': Forward
    }
});

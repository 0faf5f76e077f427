/*
 * Lists the framework's demo pages in two groups and opens the tapped one by its path.
 */
import { Header, Row, Rows } from '../../foundation/ui';
import { go } from '../../foundation/wispadore';

/** Some of these pages were never written: they show how the framework tells a page that can't be loaded. */
const core = [
    ['Binding', 'binding.html'],
    ['Routing', 'routing/index.html'],
    ['Page Transition', 'transition.html'],
    ['Modal', 'modal.html'],
    ['TaskQueue', 'modal.html'],
    ['动态换肤', 'theme.html']
];
const components = [
    ['View', 'view.html'],
    ['ListView', 'listview.html'],
    ['Notification', 'notification.html'],
    ['StackView', 'stackview.html'],
    ['Tabbar', 'tabbar.html']
];

/**
 * The name is also the row's key, so it must be unique within a list, while a page may repeat, as
 * modal.html does. 'routing/index.html' becomes 'wispadore-framework/routing/index.html', the form
 * in which StackView's pages are keyed.
 */
const Entries = ({ title, entries }: { title: string; entries: string[][] }) => (
    <Rows title={title}>
        {entries.map(([name, page]) => (
            <Row key={name} title={name} onClick={() => go(`wispadore-framework/${page}`)} />
        ))}
    </Rows>
);

export const Index = () => (
    <>
        <Header title='Wispadore Framework' />
        <Entries title='Core' entries={core} />
        <Entries title='Components' entries={components} />
    </>
);

import { useState } from 'preact/hooks';

import { Header, Row, Rows } from '../../foundation/ui';

/** An empty colour is the one of the style sheet. */
const skins = [
    { name: '默认主题', accent: '', strong: '', soft: '' },
    { name: '蓝色', accent: '#0a7cc4', strong: '#075e96', soft: '#e0f1fb' },
    { name: '红色', accent: '#c62f3b', strong: '#9a2029', soft: '#fbe7e9' }
];

function wear({ accent, strong, soft }: (typeof skins)[number]) {
    const { style } = document.documentElement;

    style.setProperty('--accent', accent);
    style.setProperty('--accent-strong', strong);
    style.setProperty('--accent-soft', soft);
}

export function Theme() {
    const [chosen, setChosen] = useState(skins[0]);

    return (
        <>
            <Header title='动态换肤' />
            <p class='note'>展示框架的可定制皮肤特性</p>
            <p class='note'>以及运行时（on-the-fly）换肤API</p>
            <Rows title='请选择皮肤：'>
                {skins.map(skin => (
                    <Row
                        key={skin.name}
                        title={skin.name}
                        checked={skin === chosen}
                        onClick={() => {
                            wear(skin);
                            setChosen(skin);
                        }}
                    />
                ))}
            </Rows>
        </>
    );
}

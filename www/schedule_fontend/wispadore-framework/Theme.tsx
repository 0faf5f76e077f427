import { useState } from 'preact/hooks';

import { Header, Row, Rows } from '../../foundation/ui';

const skins = [
    { name: '默认主题', accent: '' },
    { name: '蓝色', accent: '#0a7cc4' },
    { name: '红色', accent: '#c62f3b' }
];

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
                            document.documentElement.style.setProperty('--accent', skin.accent);
                            setChosen(skin);
                        }}
                    />
                ))}
            </Rows>
        </>
    );
}

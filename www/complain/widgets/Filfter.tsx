import { useState } from 'preact/hooks';

import { Button, Switch } from '../../foundation/ui';

const MENUS = ['申报状态', '发布单位', '筛选'];

/** A bar of menus to filter a list by. Nobody receives the choice yet, and the first two have nothing to choose. */
export function Filfter() {
    const [open, setOpen] = useState<string>();
    const [switches, setSwitches] = useState({ 包邮: false, 团购: false });

    return (
        <div class='filter'>
            <div class='filter-bar'>
                {MENUS.map(menu => (
                    <button
                        type='button'
                        key={menu}
                        aria-expanded={open === menu}
                        onClick={() => setOpen(open === menu ? undefined : menu)}
                    >
                        {menu}
                    </button>
                ))}
            </div>
            {open && (
                <div class='filter-panel'>
                    {open === '筛选' && (
                        <>
                            {(['包邮', '团购'] as const).map(name => (
                                <Switch
                                    key={name}
                                    label={name}
                                    checked={switches[name]}
                                    onChange={checked => setSwitches({ ...switches, [name]: checked })}
                                />
                            ))}
                            <Button class='wide' onClick={() => undefined}>
                                确认
                            </Button>
                        </>
                    )}
                </div>
            )}
        </div>
    );
}

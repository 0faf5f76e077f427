import { render } from 'preact';
import { useEffect, useState } from 'preact/hooks';

import { deviceReady } from '../foundation/bridge/call';
import { type Acceleration, hostGlobal } from '../foundation/bridge/globals';
import { Button } from '../foundation/ui';
import { isShake } from './shakes';

import './style.css';

const EVERY_MS = 300;

function Shake() {
    const [reading, setReading] = useState<Acceleration>();
    const [watch, setWatch] = useState<number>();

    useEffect(() => {
        let before: Acceleration | undefined;

        deviceReady().then(() =>
            setWatch(
                hostGlobal().accelerometer.watch(
                    now => {
                        if (isShake(before, now)) {
                            alert('检测到手机晃动');
                        }
                        before = now;
                        setReading(now);
                    },
                    () => alert('onError!'),
                    { frequency: EVERY_MS }
                )
            )
        );
    }, []);

    function stop() {
        hostGlobal().accelerometer.clear(watch!);
        setWatch(undefined);
    }

    return (
        <main class='test'>
            <h1>Acceleration 例子</h1>
            <div class='readings'>
                {reading ? (
                    <>
                        <p>Acceleration X: {reading.x}</p>
                        <p>Acceleration Y: {reading.y}</p>
                        <p>Acceleration Z: {reading.z}</p>
                        <p>Timestamp: {reading.timestamp}</p>
                    </>
                ) : (
                    '监测加速度信息中...'
                )}
            </div>
            <Button disabled={watch === undefined} onClick={stop}>
                停止监测加速度信息
            </Button>
        </main>
    );
}

render(<Shake />, document.getElementById('app')!);

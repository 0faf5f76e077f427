/*
 * Draws a fixed page of two notes and three theme names, without state or props.
 */
import { Header, Row, Rows } from '../../foundation/ui';

export const Theme = () => (
    <>
        <Header title='动态换肤' />
        <p class='note'>展示框架的可定制皮肤特性</p>
        <p class='note'>以及运行时（on-the-fly）换肤API</p>
        <Rows title='请选择皮肤：'>
            <Row title='默认主题' />
            <Row title='蓝色' />
            <Row title='红色' />
        </Rows>
    </>
);

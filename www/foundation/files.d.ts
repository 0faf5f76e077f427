/**
 * Types imports of stylesheets, pictures and texts; pictures and texts default-export a string.
 */
declare module '*.css';
declare module '*.png' {
    const address: string;
    export default address;
}
declare module '*.svg' {
    const address: string;
    export default address;
}
declare module '*.txt' {
    const text: string;
    export default text;
}

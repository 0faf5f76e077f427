/**
 * Types .mp3 imports as SoundFile; a top-level import would break this wildcard declaration.
 */
declare module '*.mp3' {
    const file: import('./types').SoundFile;

    export default file;
}

/** Under this key the conference's metadata tell whether a recording includes the text. */
export const RECORDING_METADATA_ID = 'recording';

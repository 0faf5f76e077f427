/** Phone and pages come from one place. Other sites may lie in frames between them, or around them. */
const isLocalFile = location.protocol === 'file:';

/** For `postMessage`. Local files have no origin that could be named. */
export const PEER = isLocalFile ? '*' : location.origin;

export const isFromPeer = ({ origin }: MessageEvent) => origin === (isLocalFile ? 'null' : location.origin);

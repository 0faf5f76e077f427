/** What a page in a web view and the phone around it tell each other. */
import type { UploadOptions } from '../../../www/foundation/bridge/globals';

/** Handed to the page in its window's name, because the page needs it before the first message can arrive. */
export interface WebViewSettings {
    quorvane: true;
    /** Prefix of this web view's session storage. */
    storage: string;
    userAgent: string;
}

export type ToPhone =
    /** A new page has begun to load; whatever the one before it had asked for is over. */
    | { type: 'load'; inner: boolean }
    | { type: 'hello'; inner: boolean; title: string; color?: string }
    | { type: 'call'; id: number; service: string; action: string; args: unknown[] }
    | { type: 'upload'; id: number; file: Blob; server: string; options: UploadOptions }
    | { type: 'download'; id: number; source: string; headers: Record<string, string> }
    | { type: 'abort'; id: number }
    | { type: 'alert'; text: string }
    /** A tapped link leads out of the phone. */
    | { type: 'outside'; url: string }
    /** The page's answer to the back key: whether it listens for it. */
    | { type: 'back'; id: number; taken: boolean }
    | { type: 'scriptError'; text: string };

export type ToPage =
    | { type: 'ready' }
    | { type: 'answer'; id: number; ok: boolean; value: unknown; asText: boolean }
    | { type: 'progress'; id: number; loaded: number; total: number }
    | { type: 'back'; id: number }
    | { type: 'event'; name: 'pause' | 'resume' }
    | { type: 'run'; script: string }
    | { type: 'shake' };

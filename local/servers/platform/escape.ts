const REFERENCES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

/** The form in which the platform keeps names and links. */
export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, character => REFERENCES[character]);

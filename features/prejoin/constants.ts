/** Advice on keeping strangers out of a meeting, where the deployment has none of its own. */
export const SECURITY_URL = 'https://meet.quorvane.example/security';

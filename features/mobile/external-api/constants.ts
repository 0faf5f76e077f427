/** The name of the endpoint messages that hosts exchange through their clients. */
export const ENDPOINT_TEXT_MESSAGE_NAME = 'endpoint-text-message';

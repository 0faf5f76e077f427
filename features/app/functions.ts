/** The application's name, for titles and for the conference library. */
export const getName = () => 'Quorvane Meet';

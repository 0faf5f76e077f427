/** What the libraries of the light apps need and the oldest web views lack. Runs before each page's own script. */

window.queueMicrotask ??= task =>
    Promise.resolve()
        .then(task)
        // An error of the page's, and no rejection that somebody forgot.
        .catch(error =>
            setTimeout(() => {
                throw error;
            })
        );

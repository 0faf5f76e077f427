declare module '../redux/types' {
    interface RootState {
        /** Hosts of meeting deployments, in lower case. */
        'features/base/known-domains': string[];
    }
    interface Actions {
        ADD_KNOWN_DOMAINS: { knownDomains: string[] };
    }
}

export {};

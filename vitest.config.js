/*
 * Sorts the tests by folder into four projects, each with the environment and setup that its code
 * needs. Client tests run in jsdom with the component libraries replaced by bundles from the
 * cache, and prefer files for the web. Pages and surroundings compile JSX for Preact. Journeys
 * first build the whole system in their global setup and get much longer limits.
 */
import { defineConfig } from 'vitest/config';

import { buildLibraries, libraryFiles } from './tools/test/libraries.js';

// Awaited before the configuration is handed over, because the aliases below point to files that
// this call may first have to make.
await buildLibraries();

/** For what needs no browser. */
const patient = { expect: { poll: { timeout: 20000 } }, testTimeout: 30000 };

/**
 * Spread into a project, it makes JSX import its functions from Preact without a line in the
 * files.
 */
const preact = {
    oxc: { jsx: { runtime: 'automatic', importSource: 'preact' } }
};

/**
 * Aliases match whole names only: 'react-native' must not catch 'react-native-svg', which has a
 * bundle of its own.
 */
export default defineConfig({
    test: {
        // The client logs as it does on a phone; only a failing test needs to show it.
        silent: 'passed-only',
        projects: [
            {
                define: { __DEV__: 'true' },
                resolve: {
                    alias: Object.entries(libraryFiles).map(([name, file]) => ({
                        find: new RegExp(`^${name}$`),
                        replacement: file
                    })),
                    extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.jsx', '.js', '.json']
                },
                test: {
                    name: 'client',
                    environment: 'jsdom',
                    include: ['features/**/*.test.{ts,tsx}'],
                    setupFiles: ['tools/test/patience.js', 'tools/test/clientSetup.js'],
                    ...patient
                }
            },
            {
                ...preact,
                test: {
                    name: 'pages',
                    environment: 'jsdom',
                    include: ['www/**/*.test.{ts,tsx}'],
                    setupFiles: ['tools/test/patience.js', 'tools/test/pageSetup.js'],
                    ...patient
                }
            },
            {
                ...preact,
                test: {
                    name: 'surroundings',
                    environment: 'node',
                    include: ['packages/**/*.test.ts', 'local/**/*.test.{ts,tsx}', 'tools/**/*.test.js'],
                    setupFiles: ['tools/test/patience.js'],
                    ...patient
                }
            },
            {
                test: {
                    name: 'journeys',
                    environment: 'node',
                    include: ['tests/**/*.test.ts'],
                    globalSetup: ['tools/test/journeySetup.js'],
                    expect: { poll: { timeout: 60000 } },
                    // Three phones in one meeting take minutes on a busy machine.
                    testTimeout: 300000,
                    hookTimeout: 60000
                }
            }
        ]
    }
});

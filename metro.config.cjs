/**
 * Extends the default bundler configuration so nothing under dist or .cache gets resolved.
 */
const { getDefaultConfig, mergeConfig } = require('@react-native/metro-config');

module.exports = mergeConfig(getDefaultConfig(__dirname), {
    resolver: { blockList: [new RegExp(`^${__dirname}/(dist|\\.cache)/`)] }
});

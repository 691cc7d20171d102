/** Stands in a browser for React Native's own list, which the app does not use. */
module.exports = class NoList {};

/** Replaces React Native's own list, which this app does not use. */
export default class FlatList {}

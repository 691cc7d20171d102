/** Stands for React Native's own list, which this app uses nowhere. */
export default class FlatList {}

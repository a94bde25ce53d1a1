/** Given to a scroll view or a list as its `refreshControl`. */
export { RefreshControl } from 'react-native';

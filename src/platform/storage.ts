/** What stays on the device between two starts, as texts by name. Nothing secret: anyone with the device can read it. */
export { default as storage } from '@react-native-async-storage/async-storage';

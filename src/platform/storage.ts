/** Texts by name, kept between starts. Nothing secret: anyone with the device can read them. */
export { default as storage } from '@react-native-async-storage/async-storage';

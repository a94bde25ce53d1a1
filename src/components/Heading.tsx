import { type KitTextProps, Text } from './Text';

/** Screen readers can jump from one heading to the next. */
export const Heading = (props: KitTextProps) => <Text role="heading" predefined="Title3" {...props} />;

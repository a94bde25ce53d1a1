/** On phones no page stands around the app. */
export const isInSandbox = () => false;
export const tellSandbox = (_message: object) => undefined;
export const onSandboxMessage = (_listener: (message: Record<string, unknown>) => void) => undefined;

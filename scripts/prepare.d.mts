export const webBuild: string;
export function findBrowser(): string | null;

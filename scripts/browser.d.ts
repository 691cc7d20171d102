export function findBrowser(): { executablePath?: string };

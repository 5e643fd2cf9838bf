/**
 * Types of the plain JavaScript module browser.mjs, for TypeScript callers.
 */
export function browser(): string | undefined
export function needBrowser(): void

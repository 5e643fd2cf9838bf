/** What is wrong with a declaration, in words for the one who wrote it. */
export class Fault extends Error {}

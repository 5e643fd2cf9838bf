/** Nothing waits in tests, but a busy machine draws, reads and sounds slowly: how many ms it gets for a test, and for one thing in it. */
export const patience = { test: 600_000, wait: 120_000 }

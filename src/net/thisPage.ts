/**
 * The player can have the game open on several pages and devices. The one that was the last to load a park plays, and the server refuses
 * what another would change. From the first park on `id` goes with every request as a fencing token, but not with the chat, the event log
 * or the renewal of a session. Whoever goes on here, after he has played elsewhere, gets a new one with the next park.
 */
export const thisPage: { id?: number } = {}

/**
 * The player can have the game open on several pages and devices. The one that was the last to load a park plays, and the server refuses
 * what another would change. `id` goes with every request from the first park on; whoever goes on here, after he has played elsewhere,
 * gets a new one with the next park.
 */
export const thisPage: { id?: number } = {}

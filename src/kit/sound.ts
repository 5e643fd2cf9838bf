/** What the kit sounds like; an address "ui://…" leads to a sound of a package. */
export const kitSettings = { clickSound: 'ui://nlbs8lt8its5tic' }

export function playClick(_sound = kitSettings.clickSound, _volume = 1): void {}

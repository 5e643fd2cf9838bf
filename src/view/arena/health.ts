/** Health bars change their colour at 30 and at 70 percent. */
export const healthBand = (percent: number) => (percent <= 30 ? 'low' : percent <= 70 ? 'middle' : 'high')

export const percentOf = (value: number, most: number) => Math.floor((100 * value) / most)

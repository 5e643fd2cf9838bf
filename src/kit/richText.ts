import { TextField } from './textField'

/** Foreign words, so that nothing in them counts as markup. */
export const escapeMarkup = (text: string) => text.replace(/\[/g, '[\u200b')

/** Words with colours, links and pictures in them. */
export class RichText extends TextField {}

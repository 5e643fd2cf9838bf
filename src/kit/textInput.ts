import { TextField } from './textField'

/** The field in which the player will write. No screen asks for that yet, so it only shows words. */
export class TextInput extends TextField {}

import { TextField } from './textField'

/** Words that the player writes. */
export class TextInput extends TextField {
  focus(): void {}
}

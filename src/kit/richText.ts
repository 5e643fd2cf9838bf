import { TextField } from './textField'

/** The field for words with colours, links and pictures in them. No screen writes such yet, so it shows markup as it stands. */
export class RichText extends TextField {}

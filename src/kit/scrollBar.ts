import { Component } from './component'

/** Shows where a list stands; its child `grip` can be drawn along. */
export class ScrollBar extends Component {}

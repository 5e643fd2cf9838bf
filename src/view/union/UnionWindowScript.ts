/*
 * A common base for tribe windows that adds nothing of its own.
 */
import type { Component } from '../../kit'
import { WindowBaseScript } from '../windows/WindowBaseScript'

export abstract class UnionWindowScript<Ui extends Component> extends WindowBaseScript<Ui> {}

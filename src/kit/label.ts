import { Component } from './component'
import { Icon } from './icon'
import { TextField } from './textField'

/** A component with a title and a picture to set. */
export class Label extends Component {
  /** What its child of that name shows; without one it is empty. */
  get title() {
    const child = this.part('title')
    return child instanceof TextField ? child.text : ''
  }
  set title(value: string) {
    const child = this.part('title')
    if (child instanceof TextField) child.text = value
  }

  get icon() {
    const child = this.part('icon')
    return child instanceof Icon ? child.url : ''
  }
  set icon(value: string) {
    const child = this.part('icon')
    if (child instanceof Icon) child.url = value
  }

  protected part(name: string) {
    return this.declared.find((child) => child.name === name)
  }
}

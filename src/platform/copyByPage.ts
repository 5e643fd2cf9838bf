const hidden: Partial<CSSStyleDeclaration> = {
  position: 'fixed',
  top: '0',
  left: '0',
  width: '2em',
  height: '2em',
  padding: '0',
  border: 'none',
  outline: 'none',
  boxShadow: 'none',
  background: 'transparent',
  color: 'transparent',
}

/** Puts a text on the clipboard with the page's copy command, and tells the player whether that worked. */
export function copyByPage(text: string): void {
  const area = document.createElement('textarea')
  Object.assign(area.style, hidden)
  area.value = text
  document.body.append(area)
  area.select()
  const done = attempt(() => document.execCommand('copy'))
  area.remove()
  alert(done ? '成功复制到剪贴板' : '该浏览器不支持点击复制到剪贴板')
}

function attempt(call: () => boolean): boolean {
  try {
    return call()
  } catch {
    return false
  }
}

import eruda from 'eruda'

/** The browser's tools, as far as a page can have them, for phones and apps where there is no way to the real ones. */
eruda.init({ defaults: { displaySize: 60 } })
// They would run code from elsewhere.
eruda.remove('snippets')
// It takes an error's message for markup, and one can quote what the server or the app has answered.
const policy = document.createElement('meta')
policy.httpEquiv = 'Content-Security-Policy'
policy.content = "script-src 'self' blob: 'unsafe-eval'"
document.head.append(policy)

/** Between the home screen's coins and diamonds, where it covers no button of the game. */
const placeButton = () => eruda.position({ x: innerWidth * 0.617 - 20, y: 0 })
placeButton()
// 200 ms after a phone has been turned, it is put into the corner.
addEventListener('orientationchange', () => setTimeout(placeButton, 250))

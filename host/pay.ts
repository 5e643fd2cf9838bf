import { keep, kept } from './kept'
import { make, show, tell } from './notice'

/** ms between two reports of one order. */
const pause = 1500

/** The editions spell the product's field differently. */
interface Order {
  price: number
  productId?: number
  productID?: number
  name: string
  paymentId: string
  sid: string
}

const failure = (errCode: number, errMsg: string) => ({ RESULT: false, memo: { errCode, errMsg } })

/** A till without money. What is "paid" is reported to the local server, as a payment service would. */
export async function pay(text: string) {
  const order: Order = JSON.parse(text)
  const lines = [`${order.name}　${order.price}元`, `订单号 ${order.paymentId}`, '这只是试玩，不会花一分钱。']
  const content = lines.map((textContent) => make('div', { textContent }))
  const { done } = show({ title: '确认订单', content, buttons: { pay: '支付', '': '不买了' } })
  if (!(await done)) return failure(-2, '支付取消')
  return (await report(order)) ? { RESULT: true } : failure(-1, '系统失败')
}

/** Orders without an answer outlast the page. */
const place = 'orders'
const waiting = () => kept<Order[]>(place) ?? []

/** Whether the server delivers it. On a bad line it goes on asking, since the order may have arrived. */
async function report(order: Order): Promise<boolean> {
  const { sid, paymentId, productId, productID, price } = order
  const others = () => waiting().filter((one) => one.paymentId !== paymentId)
  keep(place, [...others(), order])
  const body = `sid=${sid}&orderid=${paymentId}&productid=${productId ?? productID}&price=${price}`
  for (;;) {
    try {
      const reply = await fetch('/DinosaurServerFree/payment/report', { method: 'POST', body })
      const { ret } = JSON.parse(await reply.text())
      keep(place, others())
      return ret === 0
    } catch {
      tell('网络不好，订单还在确认…')
      await new Promise((done) => setTimeout(done, pause))
    }
  }
}

/** The game has been loaded anew since, and no longer waits for these. */
export async function reportWaiting() {
  for (const order of waiting()) tell((await report(order)) ? `${order.name}已到账` : `${order.name}没有买成，不用付钱`)
}

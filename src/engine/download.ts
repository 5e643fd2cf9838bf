/** So many seconds without a byte end a download. */
const patience = 10
/** How a download fails on which nothing comes any more. */
export const silent = new Error('Nothing comes any more')

const underWay = new Set<AbortController>()
let silence = 0
let watch = 0

/** Seconds are counted, not measured: those in which the page slept or was busy say nothing about the line. */
function listen(): void {
  if (++silence < patience) return
  silence = 0
  for (const one of underWay) one.abort(silent)
}

/** Resets the silence with each part that passes. */
const heard = () =>
  new TransformStream<Uint8Array, Uint8Array>({
    transform(part, onward) {
      silence = 0
      onward.enqueue(part)
    },
  })

/**
 * Fetches a file, however long that takes, but fails when nothing comes any more. A byte for one download is a sign of life for all,
 * since the browser lets most of a batch wait for the first few.
 */
export async function download<File>(url: string, read: (reply: Response) => Promise<File>): Promise<File> {
  const end = new AbortController()
  if (!underWay.size) watch = window.setInterval(listen, 1000)
  underWay.add(end)
  silence = 0
  try {
    const reply = await fetch(url, { signal: end.signal })
    silence = 0
    return await read(new Response(reply.body?.pipeThrough(heard()), reply))
  } finally {
    underWay.delete(end)
    if (!underWay.size) clearInterval(watch)
  }
}

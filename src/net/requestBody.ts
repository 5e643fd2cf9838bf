/** The named values of a request, sent in the order in which they were added. */
export type Fields = Readonly<Record<string, unknown>>

/** The body of everything sent in a session. */
export function sessionBody(sessionId: unknown, fields?: Fields): string {
  const start = `sid=${sessionId}`
  return fields ? `${start}&${fieldText(fields)}` : start
}

/** Each value as it stands: the login is read so. Fields without value are left out. */
export const plainText = (fields: Fields) => joined(fields, String)

/** One list, record or null among the values makes JSON text of them all, also of an absent one. */
export const fieldText = (fields: Fields) =>
  Object.values(fields).some((value) => typeof value === 'object')
    ? Object.entries(fields)
        .map(([name, value]) => `${name}=${JSON.stringify(value)}`)
        .join('&')
    : joined(fields, percentEncode)

const joined = (fields: Fields, write: (value: unknown) => string) =>
  Object.entries(fields)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${write(name)}=${write(value)}`)
    .join('&')

/** Every byte but the unreserved characters. Other than the language's own function it spares no marks and fails on no text. */
const percentEncode = (value: unknown) =>
  String(value).replace(/[^\w.~-]+/gu, (rest) =>
    Array.from(utf8.encode(rest), (byte) => `%${byte.toString(16).toUpperCase().padStart(2, '0')}`).join(''),
  )

const utf8 = new TextEncoder()

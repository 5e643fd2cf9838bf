/** The park's arithmetic and its numbered kinds. Client, server and tables share them, so that they agree to the coin and to the ms. */
export * from './benefits'
export * from './constants'
export * from './fighters'
export * from './income'
export * from './kinds'
export * from './progress'
export * from './times'
export * from './works'

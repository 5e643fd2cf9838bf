/** The package files hold components as they are declared, so their types come from there; nothing else of it reaches the client. */
export type { Child, Layout, Look, Move, Words } from '../../assets/art/layouts/model'
export type { Skin } from '../../assets/art/layouts/skins'
export type { PackedPackage } from '../../tools/packing/interface'

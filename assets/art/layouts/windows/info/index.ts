/*
 * Joins the layouts of buildings, dinosaur and player into one export.
 */
import { joined } from '../../joined'
import { buildings } from './buildings'
import { dinosaur } from './dinosaur'
import { player } from './player'

export const layouts = joined(buildings, dinosaur, player)

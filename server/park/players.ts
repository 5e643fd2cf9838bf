import { kind } from '../store/kind'
import { beginner, type Player } from './Player'
import { settle } from './settle'

/** Real players and neighbours alike. */
export const players = kind<Player>({ name: 'player', blank: beginner, indexes: ['honour', 'level', 'name', 'arena.power'], settle })

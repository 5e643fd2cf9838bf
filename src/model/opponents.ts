/*
 * Turns a side from the server into the record that the arena works with, working out health from
 * each dinosaur's id and level, and hands out the tutorial's fight from a loaded file.
 */
import { loader } from '../engine'
import { DinosaurInColosseumUtils } from './DinosaurInColosseumUtils'
import type { Opponent, TutorialFight } from './rules'
import type { DinosaurInColosseumAdversaryInfo } from './vo'

/** A side as the server describes it, with full health. */
export const summaryOf = ({ nickname, level, honor, vipType, image, formation }: Opponent): DinosaurInColosseumAdversaryInfo => ({
  nickName: nickname,
  level,
  honor,
  vip: vipType,
  avatar: image,
  formation: formation.map(({ placeId, dinosaurId, dinosaurLevel, skill1Level, skill2Level }) => ({
    slotId: placeId,
    dinosaurId,
    level: dinosaurLevel,
    currentHP: DinosaurInColosseumUtils.getDinosaurMaxHP(dinosaurId, dinosaurLevel),
    skill_1: skill1Level,
    skill_2: skill2Level,
  })),
})

/**
 * `tutorialFight` asks the loader by this exact string; its `!` checks nothing at run time.
 */
export const tutorialFightFile = 'res/configs/arena_fight_config.json'

/** It is loaded with the game. */
export const tutorialFight = () => loader.get<TutorialFight>(tutorialFightFile)!

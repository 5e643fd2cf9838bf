/*
 * Applies the replies about feeding, levels and skills to the player's fighters, and opens the
 * window in which a fighter is raised. Each command looks its fighter up by id and changes the
 * model first; where a note follows, its listeners find the new values.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { GameConfigManager } from '../../model/config'
import { DinosaurInColosseumUtils } from '../../model/DinosaurInColosseumUtils'
import { ParkCommand } from '../ParkCommand'

/** A fighter grows stronger. The replies count also when his window has closed meanwhile. */

class OpenFightDinosaurLevelUpWinCmd extends ParkCommand {
  /**
   * An id that the player has no fighter for opens nothing.
   */
  execute({ body: id }: Notification<number>): void {
    if (this.player.getFightDinosaurInfoById(id)) windows.openWindow(ViewType.dinosaurLevelUpWin, false, id)
  }
}

class DinoFeedCmd extends ParkCommand {
  /**
   * The higher health wins: with 80 in the model, a reply of 70 leaves 80, and one of 95 makes it
   * 95.
   */
  execute({ body: [{ dinosaurHp }, id] }: Notification<[{ dinosaurHp: number }, number]>): void {
    const fighter = this.player.getFightDinosaurInfoById(id)
    // A late reply doesn't know what has healed since.
    if (fighter) fighter.currentHP = Math.max(fighter.currentHP, dinosaurHp)
  }
}

class ColosseumDinosaurQuickFeedOKCmd extends ParkCommand {
  execute({ body: { formation } }: Notification<{ formation?: number[] }>): void {
    // A reply without a formation changes nothing and sends no note.
    if (!formation) return
    for (const id of formation) {
      const fighter = this.player.getFightDinosaurInfoById(id)
      // The reply names only the ids, so full health is worked out here from the fighter's level.
      if (fighter) fighter.currentHP = DinosaurInColosseumUtils.getDinosaurMaxHP(id, fighter.level)
    }
    this.sendNotification(NoteName.COLOSSEUM_QUICK_FEED_TV, formation)
  }
}

class DinoLevelUpCmd extends ParkCommand {
  execute({ body: [reply, id] }: Notification<[{ dinosaurLevel: number; dinosaurExp: number }, number]>): void {
    const fighter = this.player.getFightDinosaurInfoById(id)
    if (!fighter) return
    // Relies on a config row for every fighter the player owns; without one, the skill check below
    // would throw.
    const build = GameConfigManager.instance.getFightDinosaurInfoById(id)!
    // The level must be set before the health and the skills, which are both worked out from the
    // new one.
    fighter.level = reply.dinosaurLevel
    fighter.exp = reply.dinosaurExp
    // A new level also heals the fighter completely.
    fighter.currentHP = DinosaurInColosseumUtils.getDinosaurMaxHP(id, fighter.level)
    // Reaching the unlock level lifts a skill from 0 to 1, and `||=` leaves a trained one alone.
    // With an unlock at 5, going from 4 to 5 gives 1, while a skill already at 3 stays 3.
    for (const n of [1, 2] as const) if (fighter.level >= build[`skill_unlock_${n}`]) fighter[`skillLevel_${n}`] ||= 1
    this.sendNotification(NoteName.UPDATE_DINO_LEVEL)
  }
}

type SkillReply = [{ skillLevel: number }, { dinosaurId: number; skillIndex: 1 | 2 }]

class DinoSkillLevelUpCmd extends ParkCommand {
  execute({ body: [{ skillLevel }, { dinosaurId, skillIndex }] }: Notification<SkillReply>): void {
    const fighter = this.player.getFightDinosaurInfoById(dinosaurId)
    // Taken as the server tells it, not counted up, so a reply that comes twice does no harm.
    if (fighter) fighter[`skillLevel_${skillIndex}`] = skillLevel
    // Runs even if the fighter isn't found, as does the note after it.
    this.tasks.showAchievedInArena()
    this.sendNotification(NoteName.UPDATE_DINO_SKILL_LEVEL, skillIndex)
  }
}

export const levelUpCommands = [
  [NoteName.OPEN_DINOSAUR_LEVEL_UP_WINDOW, OpenFightDinosaurLevelUpWinCmd],
  [NoteName.COLOSSEUM_FEED_OK, DinoFeedCmd],
  [NoteName.COLOSSEUM_QUICK_FEED_OK, ColosseumDinosaurQuickFeedOKCmd],
  [NoteName.COLOSSEUM_LEVEL_UP_OK, DinoLevelUpCmd],
  [NoteName.COLOSSEUM_SKILL_LEVEL_UP_OK, DinoSkillLevelUpCmd],
] satisfies CommandRow[]

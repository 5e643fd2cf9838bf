/*
 * Shows one fighter of a recorded fight: figure, health, power, buffs and the effects that hit
 * him. init has to come first, as it sets the cell and the record that the other methods use. That
 * record is changed in place while the fight plays, so it holds the current health, power, buffs
 * and knock-out. Changes of health go through setHp, which moves the coloured bar at once and
 * leaves the trailing one to onUpdate. Methods with a `done` call it when their effect is over, so
 * that the playback can go on.
 */
import { clock, Picture, Script } from '../../../engine'
import { uiOf } from '../../../kit'
import { GameConfigManager } from '../../../model/config'
import { ConstForGame, knockedOut } from '../../../model/rules'
import type {
  DinosaurInColosseumFightBeAttackedInfoVO,
  DinosaurInColosseumFightBuffInfoVO,
  DinosaurInColosseumFightEffectBuffInfoVO,
  DinosaurInColosseumFightingVO,
} from '../../../model/vo'
import { UI_DinosaurFightBuffIcon, type UI_DinosaurFightCell } from '../../../ui'
import type { BoneAni } from '../../common/BoneAni'
import { showDinosaur } from '../../common/dinosaurFigure'
import { healthBand, percentOf } from '../health'
import { filmOf, playEffect } from './effects'

/** Fights run twice as fast, and their figures are larger than in the windows. */
const aniRate = 2
const factor = 1.7
const buffIconWidth = 40
/** Percent that the trailing bar loses in a frame. */
const drain = 8
/** From a hit's number to what comes next. */
const afterHit = 80

/** A fighter in the playback. It decides nothing: it shows what it is told, and tells when that is over. */
export class DinosaurFightCellScript extends Script {
  private ui!: UI_DinosaurFightCell
  private fightVo!: DinosaurInColosseumFightingVO
  /** In the order of the record's `buffList`. */
  private readonly buffIcons: UI_DinosaurFightBuffIcon[] = []
  /** None for one who enters knocked out. */
  private dinosaurAni?: BoneAni
  private readonly deadDinosaurSp = new Picture()
  /** Where the trailing bar is going. */
  private HPFinalValue = 0

  private get middle() {
    return { x: this.ui.width / 2, y: this.ui.height / 2 + 20 }
  }

  init(fightVo: DinosaurInColosseumFightingVO): void {
    this.ui = uiOf(this.owner) as UI_DinosaurFightCell
    this.fightVo = fightVo
    this.setHp(fightVo.curHp)
    // After setHp, which has set the goal: the trailing bar starts there instead of draining at
    // the beginning.
    this.ui.m_reduceProgress.value = this.HPFinalValue
    this.setPower(fightVo.curPower)
    // Also after setHp, which may have marked him as knocked out just now.
    if (!fightVo.dead) this.createOneDinoAni()
    this.createDeadDinoSp()
  }

  override onUpdate(): void {
    const bar = this.ui.m_reduceProgress
    // From 100 to 70 the bar passes 92, 84 and 76 and stops at 70. When health rises, the larger
    // value is the goal itself, so the bar jumps there.
    if (bar.value !== this.HPFinalValue) bar.value = Math.max(this.HPFinalValue, bar.value - drain)
  }

  /** Plays an attack, for whose end nobody waits. */
  attack(power?: number): void {
    this.dinosaurAni?.playAttack()
    if (power !== undefined) this.setPower(power)
  }

  beAttacked(skillId: number, hit: DinosaurInColosseumFightBeAttackedInfoVO, done: () => void): void {
    // The effect faces against the fighter's own direction. At the double rate a picture stays for
    // 25 instead of 50.
    const look = { ...this.middle, facing: -this.fightVo.direction, interval: Math.floor(50 / aniRate) }
    playEffect(this.ui.m_effectNode.node, filmOf(skillId), look, () => {
      // Health and numbers change only when the film of the hit is over.
      this.makeChangesAfterBeAttacked(hit)
      // The window may be closed during the pause; then the playback must not go on.
      clock.delay(afterHit, () => this.ui.disposed || done())
    })
  }

  effectPassiveSkill(skillId: number, buffIds: number[], done: () => void): void {
    // The icons are there before the film starts, and `done` waits for the film alone.
    for (const id of buffIds) this.addNewBuff(id)
    playEffect(this.ui.m_effectNode.node, filmOf(skillId), this.middle, done)
  }

  buffEffecting({ finalHp, finalMaxHp }: DinosaurInColosseumFightEffectBuffInfoVO): void {
    // Must precede setHp, which reckons the percentage and the text with the new maximum.
    this.fightVo.maxHp = finalMaxHp
    this.setHp(finalHp)
  }

  addNewBuff(id: number): void {
    const buff = GameConfigManager.instance.getBuffById(id)
    // An unknown buff or one he already has changes nothing, so no icon appears twice.
    if (!buff || this.fightVo.buffList.includes(id)) return
    const icon = UI_DinosaurFightBuffIcon.createInstance()
    icon.m_icon.url = `ui://dinosaur/${buff.icon}`
    this.ui.m_buffNode.node.add(icon.node)
    this.fightVo.buffList.push(id)
    // Pushed together with the id, because removeBuff uses one index for both lists.
    this.buffIcons.push(icon)
    this.paddingBuffIcons()
  }

  removeBuff({ buffId }: DinosaurInColosseumFightBuffInfoVO): void {
    const index = this.fightVo.buffList.indexOf(buffId)
    if (index < 0) return
    this.fightVo.buffList.splice(index, 1)
    this.buffIcons.splice(index, 1)[0].dispose()
    this.paddingBuffIcons()
  }

  private paddingBuffIcons(): void {
    // Closes the gap after a removal: the icons stand at 0, 40, 80 and so on.
    for (const [i, icon] of this.buffIcons.entries()) icon.move(i * buffIconWidth, 0)
  }

  private createOneDinoAni(): void {
    const { dinoId, direction } = this.fightVo
    this.dinosaurAni = showDinosaur(this.ui.m_aniNode, dinoId, { size: 'ds_colosseum', mirrored: direction < 0, zoom: factor })
    if (this.dinosaurAni) this.dinosaurAni.aniRate = aniRate
  }

  private createDeadDinoSp(): void {
    const { dinoId, direction, dead } = this.fightVo
    const picture = this.ui.m_aniNode.node.add(this.deadDinosaurSp)
    const still = GameConfigManager.instance.getDinosaurStaticInfoById(dinoId)
    // Set before the early return, so that it holds without a still picture too.
    picture.visible = dead
    if (!still) return
    picture.move(still.dx, still.dy).scale(direction * still.ds[0], still.ds[1])
    // The pivot, at the middle of the lower edge, needs the size, which is known only once the
    // picture has loaded.
    picture.load(`static_dino/${still.url}.png`, () => Object.assign(picture, { pivotX: picture.width / 2, pivotY: picture.height }))
  }

  private makeChangesAfterBeAttacked({ dodged, crit, changedHp, finalHp }: DinosaurInColosseumFightBeAttackedInfoVO): void {
    const { ui } = this
    if (crit) ui.m_crited.play()
    if (dodged) ui.m_doged.play()
    // A dodged hit, or one that changes nothing, leaves bar and number alone.
    if (dodged || !changedHp) return
    this.setHp(finalHp)
    const [number, jump] = changedHp > 0 ? [ui.m_addedValue, ui.m_addHp] : [ui.m_reduceValue, ui.m_reduceHp]
    // A loss brings its own minus sign, only a gain needs a plus: 35 becomes "+35", while -35
    // stays as it is.
    number.text = changedHp > 0 ? `+${changedHp}` : changedHp
    jump.play()
  }

  private setHp(value: number): void {
    const { ui, fightVo } = this
    // Never below 1, so a trace of the bar remains even at no health.
    const percent = Math.max(1, percentOf(value, fightVo.maxHp))
    // The numbers are the pages of the health controller, which don't follow the order of the
    // bands.
    const bands = { middle: [0, ui.m_progress_yellow], low: [1, ui.m_progress_red], high: [2, ui.m_progress_green] } as const
    const [page, bar] = bands[healthBand(percent)]
    fightVo.curHp = value
    ui.m_hpCtl.selectedIndex = page
    bar.value = this.HPFinalValue = percent
    ui.m_hpValue.text = `${value}/${fightVo.maxHp}`
    // The mark in the record lets the knock-out play only once, and not at all for one who enters
    // with it.
    if (value <= knockedOut && !fightVo.dead) this.setDinosaurBeDead()
  }

  private setPower(value: number): void {
    this.fightVo.curPower = value
    this.ui.m_progress_power.value = percentOf(value, ConstForGame.FIGHT_MAX_POWER)
  }

  private setDinosaurBeDead(): void {
    const { width, height, scaleX, scaleY } = this.ui
    playEffect(this.ui.m_effectNode.node, 'ko', { x: width / 2, y: height / 2 }).scale(scaleX, scaleY)
    this.fightVo.dead = this.deadDinosaurSp.visible = true
    // There is no figure yet when init itself finds him knocked out.
    if (this.dinosaurAni) this.dinosaurAni.visible = false
  }
}

import { GameConfigManager } from './config'
import { type SelfUnionInfo, type UnionBaseInfo, UnionBuffType, type UnionTechInfo, type UnionVO } from './vo'

/** What the player's tribe is and knows. */
export class UnionManager {
  private static only?: UnionManager
  static get instance(): UnionManager {
    UnionManager.only ??= new UnionManager()
    return UnionManager.only
  }

  /** 0: in no tribe. */
  unionId = 1
  /** 1 to 4; the lower, the higher. */
  unionJob = 1
  /** Follows `unionInfo`: whoever replaces that sets this to `getUnionLevel()`. */
  unionLevel = 0
  unionInfo?: readonly UnionTechInfo[]
  /** Points of the tribe, for its techs. */
  guildDonate = 0
  /** The player's own contribution, for the goods of the tribe. */
  donate = 0
  guildFreeCreate = true
  /** The tribe's scene is where the player is or is going. */
  isUnion = false
  /** The shelf of the tribe's shop whose goods are to be bought at home; '' for none. */
  toShopType = ''
  readonly UnionPosition = ['酋长', '大祭司', '祭祀', '成员'] as const
  uinionvo?: UnionVO

  takeBaseInfo({ id, job, guildSkillInfo }: UnionBaseInfo): void {
    Object.assign(this, { unionId: id, unionJob: job, unionInfo: guildSkillInfo })
    this.unionLevel = this.getUnionLevel()
  }

  /** From the hall. */
  takeSelfInfo({ id, name, icon, guildLevel: level, memberNum, job }: SelfUnionInfo): void {
    this.unionJob = job
    this.uinionvo = { id, name, icon, level, memberNum }
  }

  jobName(job: number): string {
    return this.UnionPosition[job - 1] ?? ''
  }

  private tech(type: UnionBuffType): UnionTechInfo | undefined {
    return this.unionInfo?.find(({ skillId }) => skillId === 100 + type)
  }

  /** What the tribe gives its members, in percent. */
  getValueByType(type: UnionBuffType): number {
    const tech = this.tech(type)
    return (tech && GameConfigManager.instance.techDetailsConfig.get(100 * tech.skillId + tech.level)?.param) ?? 0
  }

  getUnionLevel(): number {
    return this.tech(UnionBuffType.ADD_MEMBER)?.level ?? 0
  }
}

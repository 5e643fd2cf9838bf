/** People next door, so that nobody plays alone. They have no login. Their ids and faces follow this order. */
const list: [name: string, level: number][] = [
  ['小满', 4],
  ['阿木', 12],
  ['龙博士', 26],
  ['豆豆', 2],
  ['风筝爷爷', 3],
  ['背包阿远', 5],
  ['咔嚓小姐', 6],
  ['园丁禾禾', 7],
  ['铁皮七号', 8],
  ['大勺师傅', 9],
  ['新手园长', 10],
  ['老酋长', 11],
  ['天外来客', 13],
  ['海风船长', 14],
  ['小蘑菇', 16],
  ['数星星', 18],
  ['长脖子', 20],
  ['三角饭团', 22],
  ['云朵朵', 24],
  ['背板先生', 28],
  ['小短手', 31],
  ['甜翅膀', 34],
  ['蛋壳帽', 37],
  ['岛主大大', 40],
]

const firstId = 1001

export const people = list.map(([name, level], i) => ({ id: firstId + i, name, level, picture: `res/icons/face_${i + 1}.png` }))

export const neighbourIds = people.map(({ id }) => id)

export const isNeighbour = (id: number) => id >= firstId && id < firstId + people.length

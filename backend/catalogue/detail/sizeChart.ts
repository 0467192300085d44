import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import type { Goods } from '../goods.ts'
import { parseTable } from '../lists.ts'

/** The measures of each size in centimetres, by the names of the measures and the thing on the photos. */
const charts = {
  '衣长 胸围 肩宽': `
    tee pocketee tourtee oxford jumper hoodie | 66 96 42 | 69 102 44 | 72 108 46 | 75 114 48
    blouse | 56 90 36 | 58 94 37 | 60 100 38 | 62 106 40`,
  '衣长 胸围 肩宽 袖长': `
    coat | 104 106 43 59 | 107 110 45 61 | 110 116 47 63 | 113 122 49 65
    trench | 105 104 42 58 | 108 108 44 60 | 111 114 46 62 | 114 120 48 64
    shortcoat | 76 104 42 59 | 78 108 44 61 | 80 114 46 63 | 82 120 48 65
    downjacket | 64 112 44 61 | 66 116 46 63 | 68 122 48 65 | 70 128 50 67
    suit | 70 98 42 59 | 72 102 44 61 | 74 108 46 63 | 76 114 48 65`,
  '衣长 裄长 胸围': `
    haori | 78 72 108 | 80 74 112 | 82 76 116 | 84 78 122`,
  '身丈 裄长 袖丈 后幅': `
    kimono | 155 63 49 28.5 | 160 65 49 30 | 165 67 49 31 | 170 69 49 32
    yukata | 155 64 49 29 | 160 66 49 30 | 165 68 49 31 | 170 70 49 32`,
  '衣长 胸围 腰围 肩宽': `
    linendress | 112 90 84 36 | 114 94 88 37 | 116 100 94 38 | 118 106 100 40
    flowerdress | 110 88 68 36 | 112 92 72 37 | 114 98 78 38 | 116 104 84 40
    gingham | 122 86 72 32 | 125 90 76 33 | 128 96 82 34 | 130 102 88 35`,
  '裙长 腰围 臀围': `
    skirt | 76 62 100 | 78 66 104 | 80 70 108 | 82 76 114`,
  '全长 腰围 臀围': `
    jeans wornjeans cords | 98 72 94 | 100 76 98 | 102 82 104 | 104 88 110`,
  '全长 腰围 臀围 裤脚宽': `
    widejeans | 99 62 90 28 | 101 66 94 29 | 103 70 98 30 | 104 76 104 31`,
  '欧码 脚围': `
    sneakers court runner gel sneakers_green moccasin moccasin_brown hikingboots bootie slippers | 39 24.6 | 40.5 25.2 | 42 25.8 | 43.5 26.4 | 44.5 27
    pumps ballet | 35 22.5 | 36 22.8 | 37 23.1 | 38 23.4 | 39 23.7`,
  '号数 内径 内周': `
    ring_pt | 12 1.67 5.24
    ring_pink ring_silver | 11 1.63 5.13`,
  '头围 帽高 帽檐': `
    cap | 58 12 7
    hat | 57.5 10.5 10`,
  '宽 高 厚': `
    bag_hand | 28 22 13
    bag_boston | 42 25 22
    bag_tote | 36 38 12
    bag_mini | 20 14 7
    shoulderbag | 24 19 8
    randoseru | 26 34 13
    daypack | 30 42 14
    briefcase | 40 30 9
    schoolpack | 30 45 18
    gamaguchi | 12 9 3
    wallet | 11 9.5 2
    catpouch | 16 11 4
    inden | 10 7.5 2
    carryon | 36 54 23
    alutrunk | 45 66 27`,
}

const howToMeasure = {
  身丈: '从肩线最高处量到下摆，和身高相近即可。',
  裄长: '从后颈中心经肩膀量到袖口。',
  衣长: '从后领中心量到下摆。',
  裙长: '从腰头上沿量到下摆。',
  全长: '从腰头上沿量到裤脚。',
  欧码: '按日本尺码（脚长）对应。',
  内径: '量戒圈内侧最宽处。',
  头围: '沿帽子内圈量一周。',
  宽: '量包底最宽处，不含提手。',
}

const byThing = new Map(
  Object.entries(charts).flatMap(([names, lines]) =>
    parseTable(lines).flatMap(([things = '', ...rows]) => {
      const chart = { title: names.split(' '), rows: rows.map((row) => row.split(' ')) }
      return things.split(' ').map((thing) => [thing, chart] as const)
    }),
  ),
)

const hasUnit = (measure = '') => !/[码数]/.test(measure)

/** Women's sizes are one step larger. */
const sizesInOtherSystems = (index: number, sizes: string[]) => [
  { customerTypeId: '1', zozoSizeName: sizes[index] },
  { customerTypeId: '2', zozoSizeName: sizes[index + 1] ?? 'XXL' },
]

export function sizeChart({ siteId, product, kind }: Goods) {
  const chart = byThing.get(product.thing)
  if (!chart) return undefined
  const { title, rows } = chart
  return {
    sizes: {
      title: ['尺码', ...title],
      list: rows.map((row, index) => ({
        name: product.sizes[index] ?? '本款',
        sizeValue: row.map((measure, column) => (hasUnit(title[column]) ? `${measure}cm` : measure)),
        zozoSizeList: siteId === siteIds.zozotown && product.sizes.includes('L') ? sizesInOtherSystems(index, product.sizes) : [],
      })),
    },
    size_desc: {
      name: '尺码说明',
      notes: ['尺寸为手工测量，可能略有误差。', ...(kind.nameZh === '皮鞋靴子' ? ['皮鞋按脚长选，比运动鞋小半码左右。'] : [])],
      text: {
        title: '测量方法',
        content: Object.entries(howToMeasure)
          .filter(([measure]) => title.includes(measure))
          .map(([header, method]) => ({ header, textList: [method] })),
      },
    },
  }
}

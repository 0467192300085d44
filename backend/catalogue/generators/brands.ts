export const fashionLabels =
  `Aoba Works | atelier Kumo | BENICA | CHIKUMA | coton+ | Dune & Moss | Ebisu Denim | fuwari | GINKA | Hakuro
  | iroha knit | KISETSU | Lumi Lumi | marumi | Nagisa & | OBORO | petit Mikan | Quilt Room | Ritsuka | SORANE | Tsugihagi
  | Umi no Iro | Vento Blu | Wakaba Kids | yuzuri | ZENMAI | 312 STUDIO | 布と糸`
    .split('|')
    .map((label) => label.trim())

/** The brands on sale, each with its names: its own first, the Chinese one last. */
export const brands = `
  ASICS アシックス 亚瑟士 | Canon キヤノン 佳能 | Carl_Zeiss 蔡司 | CASIO カシオ 卡西欧 | CITIZEN シチズン 西铁城 | CONTAX 康泰时 | DAIWA ダイワ 达瓦 达亿瓦
  | FUJIFILM 富士胶片 富士 | Grand_Seiko 冠蓝狮 | HHKB | MINOLTA 美能达 | MIZUNO ミズノ 美津浓 | MOONSTAR ムーンスター | Nikon ニコン 尼康
  | OLYMPUS オリンパス 奥林巴斯 | Onitsuka_Tiger オニツカタイガー 鬼塚虎 | ORIENT 东方 | Panasonic パナソニック 松下 | PENTAX ペンタックス 宾得 | PILOT パイロット 百乐 | PORTER 吉田包 PORTER
  | REALFORCE | REGAL | RICOH リコー 理光 | SAILOR セーラー 写乐 | SEIKO セイコー 精工 | SIGMA 适马 | SONY ソニー 索尼 | TAMRON 腾龙 | TDK
  | TIMEX 天美时 | YAMAHA ヤマハ 雅马哈 | YONEX ヨネックス 尤尼克斯 | 999.9 | 金子眼鏡 金子眼镜 | 精工舎 精工舍`
  .split('|')
  .map((line) =>
    line
      .trim()
      .split(/\s+/)
      .map((name) => name.replace('_', ' ')),
  )
  .concat(fashionLabels.map((label) => [label]))
  .map((names, index) => ({ id: String(index + 1), name: names[0] ?? '', nameZh: names.at(-1) ?? '', names }))

type Named = Record<'name' | 'nameZh', string>
const isBy =
  ({ names }: (typeof brands)[number]) =>
  ({ name, nameZh }: Named) =>
    // Whole words only: 富士五湖 isn't made by 富士.
    names.some((brand) => ` ${name} ${nameZh} `.replaceAll('】', ' ').includes(` ${brand} `))

export const hasBrand = (goods: Named, ids: string[]) => brands.some((brand) => ids.includes(brand.id) && isBy(brand)(goods))

export const brandsOf = (goods: Named[]) => brands.filter((brand) => goods.some(isBy(brand)))

/** What people call things by other names, above all those of brands and heroes, and the words that the marketplace has for them. */
const lines = `
  高达 ガンダム gundam 模型 拼装 : 机甲拼装模型
  初音未来 初音 初音ミク ミク miku 海贼王 火影 原神 鬼灭之刃 咒术回战 figure figma フィギュア ねんどろいど 粘土人 : 手办模型
  奥特曼 ウルトラマン 哥斯拉 ゴジラ : 恐龙怪兽软胶
  宝可梦 皮卡丘 ポケモン ポケカ pokemon 游戏王 遊戯王 : 集换式卡牌
  吉伊卡哇 ちいかわ 三丽鸥 サンリオ 库洛米 美乐蒂 迪士尼 ディズニー 龙猫 jellycat 娃娃 : 毛绒玩偶
  switch 任天堂 nintendo ps5 ps4 playstation xbox ゲーム game : 游戏
  iphone ipad macbook 苹果 手机 电脑 笔记本电脑 键盘 パソコン : 家电数码
  camera カメラ 单反 ccd : 相机
  nike 耐克 adidas 阿迪达斯 jordan 球鞋 sneaker 靴 鞋 鞋子 : 鞋靴
  衣服 古着 裙子 裤子 三宅一生 山本耀司 川久保玲 优衣库 ユニクロ 服 : 服饰
  包 包包 bag バッグ lv gucci coach 爱马仕 香奈儿 : 箱包
  手表 watch 劳力士 rolex 欧米茄 机械表 : 腕表
  化妆品 面膜 防晒 资生堂 コスメ : 美妆个护
  杯子 碗 盘子 餐具 茶具 : 厨房器皿
  零食 点心 お菓子 ラーメン 拉面 : 茶点零食
  动漫 アニメ anime 周边 グッズ : 动漫周边
  漫画 书 本 小说 manga : 漫画书籍
  自行车 自転車 露营 キャンプ 钓鱼 網球 : 户外运动
`

const meant = new Map(
  lines
    .trim()
    .split('\n')
    .flatMap((line) => {
      const [names = '', words = ''] = line.split(':')
      return names
        .trim()
        .split(/\s+/)
        .map((name) => [name, words.trim()] as const)
    }),
)

/** The marketplace's own word for a word that shoppers use. */
export const marketWordFor = (word: string) => meant.get(word)

import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { findEntry } from '../lists.ts'

export const hotWords = '胶片相机 手办 机械表 毛绒玩偶 黑胶 抹茶 钢笔 真皮 和服 CCD 游戏机 吉他 口红 帐篷 铁壶'.split(' ')

/** For each word, the site always has several items that fit. */
const bySite = {
  [siteIds.mercari]: '胶片相机 手办 毛绒玩具 黑胶 运动鞋 连衣裙 游戏机 尼康 手表 漫画',
  [siteIds.yahooAuctions]: '胶片相机 镜头 古董 怀表 手办 卡牌 铁道模型 吉他 挂轴 酒杯',
  [siteIds.rakuma]: '连衣裙 戒指 手办 毛绒玩具 大衣 钱包 口红 耳机 胶片相机 卡牌',
  [siteIds.secondStreet]: '机械表 真皮包 牛仔裤 G-SHOCK 珍珠 大衣 鬼塚虎 乐福鞋 和服 墨镜',
  [siteIds.amazon]: '耳机 手表 钢笔 帐篷 漫画 运动鞋 火车模型 键盘 口红 手帐',
  [siteIds.rakuten]: '和果子 口红 连衣裙 毛绒玩具 手表 钱包 帐篷 茶壶 乳液 和服',
  [siteIds.surugaya]: '胶片相机 CCD 游戏机 手办 黑胶 漫画 耳机 镜头 吉他 手柄',
  [siteIds.magi]: '卡牌 SAR 桌游 花札 将棋 麻将 百人一首 歌牌 国际象棋 飞镖',
  [siteIds.mandarake]: '手办 吧唧 漫画 卡牌 原画 画集 PSA10 怪兽 机甲 火车模型',
  [siteIds.toranoana]: '手办 漫画 吧唧 画集 原画 写真集 机甲 恐龙 杂志 火车模型',
  [siteIds.booth]: '吧唧 毛绒玩具 贴纸 手帐 钢笔 泰迪熊 水彩 原画 彩铅 御朱印帐',
  [siteIds.zozotown]: '连衣裙 T恤 大衣 牛仔裤 帽子 钱包 半身裙 羽绒服 单肩包 行李箱',
  [siteIds.snkrdunk]: '运动鞋 鬼塚虎 亚瑟士 帆布鞋 乐福鞋 登山鞋 高跟鞋 短靴 芭蕾鞋 拖鞋',
  [siteIds.usagi]: '连衣裙 口红 手提包 半身裙 衬衫 大衣 钱包 牛仔裤 乳液 帽子',
  [siteIds.cosme]: '口红 化妆水 防晒霜 乳液 美白 喷雾 入浴剂 手工皂 胭脂 梳子',
  [siteIds.own]: '抹茶 铁壶 零食 江户切子 便当盒 咖啡豆 毛绒玩具 口红 保温杯 钢笔',
}

export const hotWordsOf = (siteId: string) => findEntry(bySite, siteId)?.split(' ') ?? []

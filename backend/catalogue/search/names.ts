/**
 * The words of searches, by their roles. Each line has one of these forms, with `_` for a space within a name:
 * - `毛衣 : 针织衫 sweater`: words after the colon mean the same as those before it, which are kinds, departments or words of
 *   products' names
 * - `和果子 ~ 月饼`: words after the sign aren't on sale, and find those before it as similar
 * - words without a sign mean only themselves, on sale or not
 */
export const names: Partial<Record<string, string>> = {
  /** Things. A single letter counts at the end of a word: 洞洞鞋 are 鞋, though they aren't listed. */
  thing: `
T恤衬衫 : 上衣 衫 トップス tops
T恤 : 短袖 体恤 文化衫 短t Tシャツ t-shirt tshirt tee
衬衫 : 衬衣 シャツ ブラウス shirt blouse 恤衫
毛衣 : 针织衫 羊毛衫 毛衫 セーター sweater 冷衫
卫衣 : 连帽衫 帽衫 套头衫 パーカー スウェット トレーナー hoodie sweatshirt
T恤衬衫 外套 : 衣 服
T恤衬衫 连衣裙和服 外套 牛仔裤长裤 : 装 衣服 服装 古着 洋服 clothes
连衣裙 半身裙 : 裙
连衣裙 : 长裙 ワンピース ドレス dress
半身裙 : 伞裙 スカート skirt
小纹和服 浴衣 : 和服 和装 着物 きもの kimono
浴衣 : 浴衣_腰带 ゆかた yukata
外套 : 外衣 アウター
大衣 风衣 : コート coat 褸
羽绒服 : 羽绒衣 ダウンジャケット 羽绒褸
西装 : 西装外套 西服 正装 スーツ ブレザー suit blazer
牛仔裤长裤 : 裤 长裤 パンツ ズボン pants trousers
牛仔裤 丹宁 : ジーンズ ジーパン jeans denim
阔腿牛仔裤 : 阔腿裤
棒球帽 草帽 : 帽 帽子 キャップ ハット cap hat
围巾 : マフラー ストール スカーフ scarf 颈巾
手套 : グローブ gloves
袜子 : 袜 靴下 ソックス socks
和伞 : 伞 竹伞 纸伞 油纸伞 遮

手提包 双肩公文包 钱包小包 : 包 包包 女包 男包 バッグ カバン 鞄 bag bags
真皮手提包 单肩包 双肩书包 栃木皮革 : 皮包 真皮包 皮具
手提包 : 手袋 手拎包 提包 ハンドバッグ handbag
单肩包 迷你包 : 斜挎包 挎包 斜跨包 ショルダー ショルダーバッグ
托特包 : 帆布包 帆布袋 购物袋 环保袋 トート トートバッグ tote
波士顿包 : 旅行包 旅行袋 健身包 ボストンバッグ
双肩包 双肩书包 : 双肩包 书包 背包 双肩 リュック リュックサック デイパック ランドセル backpack 背囊
公文包 : 电脑包 ブリーフケース ビジネスバッグ briefcase
钱包 零钱包 : 钱夹 皮夹 財布 ウォレット wallet purse 银包
钱包小包 : 小包 手包 手拿包 化妆包 收纳包 零钱袋 ポーチ pouch
行李箱 登机箱 : 拉杆箱 旅行箱 皮箱 箱子 密码箱 スーツケース キャリーケース suitcase luggage 行李喼 喼

鞋靴 : 鞋 鞋子 shoes シューズ
鬼塚虎 : 鬼冢虎 onitsuka
运动鞋 : 球鞋 休闲鞋 スニーカー sneaker sneakers 波鞋
跑鞋 KAYANO : 跑鞋 跑步鞋
皮鞋靴子 : 皮鞋 革靴
短靴 登山靴 : 靴 靴子 ブーツ boots
登山靴 : 登山鞋 徒步鞋
乐福鞋 : 豆豆鞋 ローファー loafers
单鞋凉鞋 : 单鞋
高跟鞋 : 高跟 パンプス ヒール heels 高踭鞋
平底鞋 : 芭蕾鞋
拖鞋 : スリッパ slippers

G-SHOCK : gshock 小方块
G-SHOCK Baby-G : 电子表
腕表 : 表 表盘 手表 腕時計 ウォッチ watch watches
戒指 : 戒 指环 指輪 リング ring rings 介指
5_SPORTS : 精工5号
皮表带 : 手表皮带 皮带手表
牛津鞋 : 皮鞋正装 正装皮鞋
钻石 : 钻戒
项链 : 链 吊坠 项坠 ネックレス ペンダント necklace pendant 颈链
耳环 : 耳饰 耳坠 ピアス イヤリング earring earrings
天然裸石 : 裸石 裸钻
戒指珠宝 手串念珠 : 首饰 珠宝 饰品 宝石 アクセサリー ジュエリー jewelry jewellery
手串念珠 : 手串 手链 佛珠 念珠 串珠 数珠 ブレスレット bracelet
威灵顿框 金属圆框 镜架 : 镜 眼镜 眼镜框 镜框 镜架 メガネ 眼镜架 glasses
墨镜 : 太阳镜 太阳眼镜 サングラス sunglasses

口红彩妆 : 彩妆 メイク makeup
唇膏 : 口红 リップ ルージュ lipstick
护肤 : 护肤品 护理 スキンケア skincare
保湿乳 美白乳液 : 乳 乳液
化妆水 : 爽肤水 柔肤水 ローション toner
防晒霜 : 防晒 防晒乳 日焼け止め 日やけ止め sunscreen 太阳油
面膜 : フェイスマスク パック
护手霜 : ハンドクリーム
洗护沐浴 : 露 洗护
手工皂 : 皂 香皂 肥皂 石鹸 石けん soap
泡澡剂 : 入浴剂 浴盐
木梳 : 梳 梳子 櫛 くし
手镜 : 镜子 化妆镜
美妆个护 : 美妆 化妆品 个护 コスメ cosmetics

钢笔圆珠笔 画笔 : 笔
钢笔圆珠笔 : ペン pen pens
钢笔 写乐 白金 : 钢笔 万年筆
圆珠笔 : 按动笔 ボールペン 原子笔
手帐 线装本 线圈本 御朱印帐 轻薄本 : 笔记本
手帐 线装本 线圈本 御朱印帐 : 本 手帐 手账 手账本 手帐本 日记本 记事本 ノート notebook planner
贴纸 : 手账_贴纸 贴纸_手账 手帐_贴纸 贴纸_手帐 シール ステッカー sticker stickers
相册 : 影集 フォトアルバム
彩色铅笔 : 彩铅 铅笔 色铅笔
画笔 : 毛笔
透明水彩 : 水彩 颜料 絵の具
画材剪刀 : 画材 画具
裁缝剪 : 剪刀 剪子 はさみ ハサミ scissors
文具 : 文房具 stationery

胶片相机 数码相机 : 相机 照相机 カメラ camera cameras
胶片相机 ~ 拍立得
胶片相机 : 胶片机 胶卷相机 フィルムカメラ
康泰时 一次性相机 半格相机 : 傻瓜机 傻瓜相机
老数码 : ccd
GR_III : gr3
数码相机 : デジカメ デジタルカメラ
GR_III IXY Cyber-shot EXILIM : 卡片机
Z_fc X100V : 微单
单反 AE-1 宾得 美能达 : 单反 单反相机 一眼レフ
镜头 : 相机_镜头 カメラ_レンズ レンズ lens
腾龙 : 变焦
蔡司 定焦镜头 适马 人像镜头 : 定焦
miniDV 数码摄像机 : dv dv机
摄像机 : 摄影机 摄录机 录像机 ビデオカメラ camcorder
相机摄影 : 摄影器材

游戏软件 : 游戏 卡带 游戏卡 游戏卡带 游戏碟 游戏光盘 ソフト ゲーム ゲームソフト game games
主机 掌机 游戏兼容机 : 游戏机 ゲーム機 console
手柄 : コントローラー controller
集换式卡牌 : 卡 卡牌 卡片 闪卡 トレカ カード card cards tcg
桌面游戏 : 桌游 ボードゲーム
将棋盘 国际象棋 : 棋 棋盘
国际象棋 : チェス chess
将棋盘 : 将棋
麻将牌 : 麻将 麻雀
花札 : hanafuda
花札歌牌 : 花牌 歌牌 かるた
飞镖靶 : 飞镖 ダーツ

比例手办 : 手办 人形手办 フィギュア figure figures
手办模型 : 模型
机甲拼装模型 : 机甲 机器人 ロボット robot
未拼 拼装模型 : 拼装 拼装模型 プラモデル プラモ
恐龙怪兽软胶 : 软胶 ソフビ
怪兽加波拉斯 深海怪兽 : 怪兽
霸王龙 腕龙 恐龙扭蛋 : 恐龙 dinosaur
扭蛋 : ガチャ ガチャガチャ カプセルトイ
铁道模型 : 火车 火车模型 列车 电车 铁道 高铁 train
合金小汽车 : 小汽车 玩具车 车模 汽车模型 ミニカー
毛绒玩偶 : 毛绒玩具 玩偶 公仔 娃娃 棉花娃娃 布偶 ぬいぐるみ plush doll
玩偶玩具 恐龙怪兽软胶 铁道模型 合金小汽车 : 玩具 おもちゃ toy toys
益智木玩 : 益智玩具 益智游戏
积木 : ブロック
拼图 : パズル puzzle

动漫周边 : 周边 谷子 グッズ
吧唧 : 徽章 胸章 缶バッジ 缶バッチ バッジ badge
立牌 : アクスタ アクリルスタンド
海报 : 画 挂画 装饰画 ポスター poster
复制原画 赛璐珞原画 : 原画 色纸
挂件 : 吊饰
应援棒 : 荧光棒 应援灯 ペンライト

帐篷 : テント tent
露营灯 : ランタン
手斧 : 斧 斧头
露营用品 : 露营装备 キャンプ camping
渔具 : 钓具 钓鱼 釣り fishing
路亚 : 饵 假饵 拟饵 鱼饵 米诺 铅笔饵 亮片 ルアー lure
溪流竿 : 竿 鱼竿 钓竿 钓鱼竿 釣り竿
纺车轮 : 渔轮 渔线轮 鱼线轮 水滴轮 鼓轮 轮 リール reel
硬式棒球 : 棒球
球类球拍 : 球 球拍 ラケット ボール
足球 : サッカーボール football
羽毛球拍 : 羽毛球 バドミントン
网球拍 : 网球 テニス tennis
乒乓球拍 : 乒乓球 乒乓 卓球
小轮车 : 自行车 单车 脚踏车 自転车 bike bicycle
滑板 : スケボー スケートボード skateboard
轮滑鞋 : 溜冰鞋 旱冰鞋 轮滑

轻薄本 : 电脑 笔记本电脑 笔电 ノートパソコン パソコン laptop pc
HHKB REALFORCE : 键盘 キーボード keyboard
鼠标 : 轨迹球 マウス mouse 滑鼠
打印机 : プリンター printer
显像管电视 : 电视 电视机 テレビ tv
闹钟 座钟 : 钟 钟表 时钟 置時計 clock
家电数码 : 数码 家电 电器 电子产品

漫画全套 : 漫画 マンガ 漫画书 单行本 コミック manga comic
画集写真集 : 画集 画册 设定集 绘本 イラスト集 artbook
写真集 : 写真 写真书
杂志 : マガジン magazine
相机杂志 : 摄影杂志
文库本 : 小说 文学 散文 随笔 文库 novel
漫画书籍 : 书 书籍 图书 book books

电吉他 木吉他 : 吉他 ギター guitar
贝斯 : 贝司 ベース bass
尤克里里 : ウクレレ ukulele
小提琴 : バイオリン violin
篠笛 : 笛 笛子
木吉他 : 民谣吉他 民谣
和太鼓 : 鼓 太鼓
吉他弦乐 管乐键盘打击乐 : 琴 乐器 楽器
监听耳机 铁三角 蓝牙耳机 : 耳机 耳麦 イヤホン ヘッドホン ヘッドフォン headphone headphones earphones 耳筒
音响耳机 : 音响 音响设备 オーディオ audio
收录机 : 收音机 录音机 磁带机 ラジカセ ラジオ radio
麦克风 : 话筒 マイク microphone
黑胶 名盘 7英寸 : 唱片 黑胶 黑胶唱片 レコード vinyl lp
初回限定盘 : cd 光盘 小卡
黑胶 名盘 初回限定盘 : 专辑 アルバム album
磁带 : カセット カセットテープ cassette

茶壶茶具 : 茶具 茶器
铁壶 茶壶 朱泥壶 : 壶 teapot
茶壶 朱泥壶 : 茶壶 急須
铁壶 : 铁瓶
茶杯 : 湯呑み 湯呑 品茗杯 主人杯 茶盏
抹茶碗 : 碗 茶碗
茶杯 威士忌杯 啤酒杯 玻璃杯 马克杯 保温杯 : 杯 杯具 コップ カップ cup
玻璃杯 江户切子 : 玻璃杯
玻璃杯 马克杯 保温杯 : 水杯 口杯 漱口杯 随行杯
酒壶酒杯套装 : 清酒杯 清酒_酒杯 清酒壶 德利 酒壶
酒器酒杯 : 酒杯 酒具 グラス
马克杯 : 咖啡杯 咖啡具 マグカップ マグ mug
保温杯 : 保温瓶 保温壶 水壶 水筒 タンブラー thermos
三德刀 : 刀 菜刀 厨刀 刀具 水果刀 包丁 knife
寿喜烧锅 玉子烧锅 砂锅 : 锅 锅具 锅组 フライパン pan
餐具便当盒 : 餐具 碗碟 食器
便当盒 : 饭盒 餐盒 弁当箱 お弁当箱 lunchbox bento
盘子 : 盘 碟子 皿 お皿 プレート plate
夫妻筷 : 筷 筷子 箸 chopsticks
木勺 : 勺 勺子 汤匙 スプーン spoon
厨房器皿 : 厨具 厨房用品 器皿

零食拉面 和果子 : 零食 小吃 点心 食品 特产 伴手礼 お菓子 snack snacks
和果子 : 糕点 和菓子
宇治抹茶 : 抹茶 抹茶粉 matcha
煎茶 宇治抹茶 焙茶 : 茶 茶叶 茶包 お茶 tea
煎茶 : 绿茶
咖啡豆 : 咖啡 咖啡粉 コーヒー coffee
巧克力 : 生巧 チョコ チョコレート chocolate
饼干 : 饼 曲奇 クッキー cookie cookies
金平糖 : 糖 糖果 キャンディ candy
地区限定零食福袋 : 薯片
拉面 : 面 面条 ラーメン ramen
槐花蜜 : 蜂蜜 はちみつ honey

花瓶 : 花器 vase
挂轴和风摆件 : 摆件 装饰品 工艺品 置物
挂轴 : 字画 书画 书法 挂轴画 掛け軸
京扇子 : 扇 扇子 折扇
雏人偶 : 人偶 人形
古铜钱 : 币 古钱 铜钱

腕表 钢笔圆珠笔 酒器酒杯 : 爸礼物 爸生日礼物 父亲礼物 父亲生日礼物 男友礼物 男友生日礼物 男朋友礼物 男朋友生日礼物 老公礼物 老公生日礼物 父亲节
戒指珠宝 唇膏 手提包 : 妈礼物 妈生日礼物 母亲礼物 母亲生日礼物 女友礼物 女友生日礼物 女朋友礼物 闺蜜礼物 闺蜜生日礼物 女朋友生日礼物 老婆礼物 老婆生日礼物 母亲节

T恤衬衫 ~ 背心 吊带 polo 长袖 长t
连衣裙 ~ 礼服 婚纱 旗袍 洋装 洛丽塔 lolita 小黑裙
小纹和服 浴衣 ~ 汉服 振袖
外套 ~ 皮衣 皮夹克 冲锋衣 棉服 棉衣 棉袄 披风 斗篷 马甲 牛仔衣 夹克 皮草 ジャケット ブルゾン jacket
棒球帽 草帽 ~ 渔夫帽 贝雷帽 毛线帽
围巾 ~ 披肩 丝巾 方巾 头巾
单鞋凉鞋 ~ 凉鞋 洞洞鞋 木屐 サンダル sandals 玛丽珍 玛丽珍鞋 人字拖 凉拖
手串念珠 ~ 脚链 手镯 手环
唇膏 胭脂 ~ 眼影 眼影盘 粉底 粉底液 粉饼 气垫 腮红 眉笔 眼线笔 睫毛膏 唇釉 唇彩 唇蜜 唇泥
护肤 ~ 眼霜 精华 精华液 洗面奶 洁面 卸妆 卸妆油 霜 面霜 クリーム 眼膜 神仙水
洗护沐浴 ~ 洗发水 护发素 发膜 シャンプー shampoo
将棋盘 国际象棋 ~ 围棋 象棋
花札歌牌 ~ 扑克 扑克牌 纸牌 塔罗牌 トランプ
茶咖啡 ~ 玉露 玄米茶 番茶 茎茶
茶壶茶具 ~ 建盏 天目盏 公道杯 盖碗 紫砂壶 手冲壶 烧水壶
管乐键盘打击乐 ~ 钢琴 电钢琴 合成器 ピアノ piano 长笛
文库本 ~ 童话 轻小说 ラノベ
轻薄本 ~ 游戏本 macbook
小轮车 ~ 山地车 公路车
挂件 ~ 钥匙扣 钥匙链 キーホルダー 锁匙扣
积木 ~ 乐高 lego
合金小汽车 ~ 赛车 多美卡 tomica
扭蛋 ~ 盲盒
比例手办 ~ 粘土人 黏土人 ねんどろいど figma
贴纸 ~ 胶带
钢笔圆珠笔 ~ 中性笔 水笔 签字笔 自动铅笔 シャーペン
耳环 ~ 耳钉 耳夹
戒指 ~ 对戒
运动鞋 ~ 板鞋 篮球鞋 足球鞋 小白鞋 老爹鞋
钱包 零钱包 ~ 卡包 卡夹
双肩包 双肩书包 ~ 登山包 户外包
单肩包 迷你包 ~ 链条包 腋下包 邮差包 水桶包 胸包
半身裙 ~ jk jk裙 短裙 百褶裙 包臀裙
毛衣 ~ 开衫 羊绒衫 毛背心 カーディガン cardigan
收录机 ~ 音箱 喇叭 スピーカー speaker 随身听 ウォークマン walkman
和果子 ~ 月饼 铜锣烧 大福 羊羹

腕表 ~ 小表盘

帆布鞋 木马 娃衣 大壶 水指 荞麦杯 猫头鹰 独角兽 刺猬 水獭 海豹 老爷车 消防车 口琴 陶笛 拇指琴 卡林巴 三味线 打字机 文字处理机 计算器 老电话 怀表 望远镜 显微镜 指南针 风铃 灯笼 鲤鱼旗 算盘 剑玉 套娃 风筝 蜡笔 摇杆 毛巾 票根 一番赏 团子 仙贝 馒头 布丁 拿铁 放映机
~ 机 器 柜 架 椅 桌 床 灯 壳 套 垫 带 线 袋 膜 贴 粮 油 酒 药 纸 车 卷 仪 炉 票 弦 盔 盆 刷 钩 谱
~ 手机 iphone ipad 平板 平板电脑 智能手表 智能手环 vr眼镜 香水 香氛 古龙水 威士忌 蓝光碟 硬盘 u盘 显卡 电话卡 内存卡 风扇 电风扇 电饭煲 电饭锅 空气炸锅 美容仪 牙刷 牙膏 药膏 染发膏 奶粉 蛋白粉 洗衣粉
~ 测光表 秒表 电表 万用表 雨衣 雨鞋 雨靴 救生衣 潜水衣 涉水裤 豆乳 录音笔 触控笔 贺卡 银行卡 声卡 sim卡 齿轮 滑轮 喷壶 说明书 证书 热水壶 电水壶 电热水壶 蛋糕 日本刀 武士刀 童装 童鞋
~ 床单 被子 窗帘 地毯 沙发 浴巾 冰箱 微波炉 烤箱 空调 充电宝 轮胎 底片 滤杯 滤布 香皂盒 护膝 护腕 领结 领带 腰带 皮带 表带 鞋带 文胸 内裤 狗粮 种子 ランプ ライト イス テーブル タオル
~ 滤镜 放大镜 扫地机器人 琴谱 内衣 泳衣 泳裤 纸尿裤 奶瓶 面包 红包 沙包 相机包 表情包 火锅 气球 地球 水晶球 高尔夫球 胸针 发夹 发圈 眼罩 假发 口罩 手机链 拉链 包子 枕头 毛毯 香薰 橡皮 洋娃娃 bjd
~ 首饰盒 眼镜盒 手表盒 表盒 收纳盒 八音盒 茶叶罐 茶罐 镜头盖 镜头包 三脚架 相纸 胶卷 墨水 茶筅 ケース カバー フィルム 围裙 睡衣 唱片机 黑胶机 棒球手套
`,
  /** Materials and themes. They decide what is found only if the search names no thing. */
  hint: `
陶瓷花瓶 有田烧 常滑烧 益子烧 波佐见烧 美浓烧 萩烧 备前烧 : 陶瓷 陶器 瓷器
牛仔裤 丹宁 : 牛仔 デニム
羽绒服 : 羽绒 ダウン
毛衣 : 针织 ニット
毛绒玩偶 : 毛绒
立牌 : 亚克力
露营用品 : 露营
护肤 : 保湿 补水
动漫周边 手办模型 漫画全套 动画 原画 : 动漫 动画 二次元 アニメ anime
演唱会周边 : 偶像 爱豆 演唱会
玩偶玩具 恐龙怪兽软胶 铁道模型 合金小汽车 桌面游戏 画材剪刀 显微镜 望远镜 小轮车 : 儿童 男童 女童 小孩 孩子 宝宝 小朋友 小学生 子供 キッズ kids
厨房器皿 : 厨房
猫咪 猫又 : 猫 猫柄 ネコ ねこ cat
古董工艺 : 古董 古玩 骨董 antique
户外运动 : 户外 运动
`,
  /** Makers and stories, with the items to find if a search has no other word. */
  subject: `
东方 : 双狮 东方双狮
PORTER : 波特
运动鞋 ~ 耐克 nike ナイキ 阿迪 阿迪达斯 adidas アディダス aj jordan 乔丹 dunk 空军一号 新百伦 new_balance 匡威 converse 万斯 vans 彪马 puma yeezy 椰子
短靴 登山靴 ~ 马丁 马丁大夫 dr.martens ugg 添柏岚 timberland
手提包 双肩公文包 钱包小包 ~ lv 路易威登 louis_vuitton ルイヴィトン ヴィトン gucci 古驰 グッチ 爱马仕 hermes エルメス 香奈儿 chanel シャネル coach 蔻驰 コーチ prada 普拉达 プラダ dior 迪奥 ディオール celine 赛琳
手提包 双肩公文包 钱包小包 ~ fendi 芬迪 ysl 圣罗兰 loewe 罗意威 goyard miumiu 巴黎世家 balenciaga 葆蝶家 bv mcm longchamp 珑骧
服饰 ~ 优衣库 uniqlo ユニクロ gu 三宅一生 issey_miyake 山本耀司 yohji y-3 川久保玲 comme_des_garcons 无印良品 muji supreme stussy bape 拉夫劳伦
服饰 ~ ralph_lauren 巴宝莉 burberry kapital needles 高田贤三 kenzo beams
外套 ~ 北面 the_north_face ノースフェイス 始祖鸟 巴塔哥尼亚 patagonia 蒙口 moncler 加拿大鹅 barbour
腕表 ~ 劳力士 rolex ロレックス 欧米茄 omega オメガ 浪琴 天梭 万国 百达翡丽 帝舵 tudor swatch
戒指珠宝 ~ 卡地亚 cartier 蒂芙尼 tiffany 克罗心 chrome_hearts 西太后 vivienne_westwood ヴィヴィアン 施华洛世奇 御木本 mikimoto 梵克雅宝 宝格丽 潘多拉 周大福
护肤 ~ sk2 sk-ii skii 兰蔻 雅诗兰黛 雪肌精 黛珂 cosme_decorte 肌肤之钥 cpb ipsa 茵芙莎 科颜氏 珂润 curel 芙丽芳丝 dhc fancl 城野医生 肌研 海蓝之谜
美妆个护 ~ 资生堂 shiseido 花王 高丝 kose 植村秀 奥尔滨 albion
口红彩妆 ~ mac 阿玛尼 nars 纪梵希 suqqu lunasol canmake tf 汤姆福特
墨镜 ~ 雷朋 暴龙 oakley
防晒霜 ~ 安耐晒 anessa
主机 掌机 游戏兼容机 ~ switch スイッチ ns プレステ ゲームボーイ ps5 ps4 ps3 ps2 playstation xbox 3ds nds psp psv gba gameboy wii 红白机 超任
游戏 ~ 任天堂 nintendo ニンテンドー 世嘉
胶片相机 数码相机 ~ 徕卡 leica ライカ 哈苏 禄来 柯达 kodak 宝丽来 polaroid instax 玛米亚
摄像机 ~ gopro 大疆
音响耳机 ~ bose jbl 森海塞尔 akg beats airpods
吉他弦乐 ~ fender 芬达 gibson 吉普森 ibanez
钢笔圆珠笔 ~ 派通 pentel 斑马 zebra 凌美 lamy 万宝龙 uni 三菱
本子手帐 ~ 国誉 kokuyo hobonichi midori
保温杯 ~ 象印 虎牌 膳魔师
渔具 ~ 禧玛诺 shimano
露营用品 ~ snow_peak coleman 科勒曼
零食拉面 ~ 白色恋人 薯条三兄弟 royce 明治 格力高 卡乐比 kitkat 日清 一兰
毛绒玩偶 ~ jellycat steiff
手办模型 ~ 万代 bandai 寿屋 good_smile
演唱会周边 ~ 杰尼斯
比例手办 ~ 海贼王 ワンピース_フィギュア 航海王 路飞 索隆 ONE_PIECE 火影 NARUTO ナルト 火影忍者 鬼灭之刃 鬼滅の刃 咒术回战 呪術廻戦 初音未来 初音 初音ミク 进击的巨人 原神 崩坏 明日方舟 龙珠 七龙珠 ドラゴンボール 死神 银魂
比例手办 ~ 全职猎人 间谍过家家 电锯人 我推的孩子 蓝色监狱 排球少年 东京复仇者 美少女战士 セーラームーン 水冰月 圣斗士 Fate 刀剑神域 葬送的芙莉莲 芙莉莲 孤独摇滚 魔卡少女樱 命运石之门 漫威 蜘蛛侠
机甲拼装模型 ~ 高达 敢达 钢弹 ガンダム GUNDAM 变形金刚 EVA 初号机 新世纪福音战士 エヴァンゲリオン 星球大战 星际大战 Star_Wars ガンプラ
恐龙怪兽软胶 ~ 奥特曼 咸蛋超人 ウルトラマン 哥斯拉 ゴジラ 假面骑士 仮面ライダー 侏罗纪公园
集换式卡牌 ~ 宝可梦 宠物小精灵 神奇宝贝 皮卡丘 ピカチュウ ポケモン ポケカ Pokémon Pokemon 游戏王 遊戯王 数码宝贝 万智牌
毛绒玩偶 ~ 吉伊卡哇 ちいかわ Chiikawa 三丽鸥 サンリオ Sanrio 凯蒂猫 Hello_Kitty 库洛米 美乐蒂 玉桂狗 大耳狗 布丁狗 帕恰狗 迪士尼 ディズニー Disney
毛绒玩偶 ~ 面包超人 龙猫 トトロ 吉卜力 ジブリ 宫崎骏 史努比 Snoopy 蜡笔小新 哆啦A梦 多啦A梦 ドラえもん 叮当猫 轻松熊 角落生物 米菲 Miffy 小熊维尼 米奇 Loopy 星黛露 玲娜贝儿 史迪奇 草莓熊 泡泡玛特 Labubu
游戏软件 ~ 塞尔达 萨尔达 马里奥 玛利欧 マリオ Mario 最终幻想 勇者斗恶龙 动物森友会 动森 星之卡比 卡比 怪物猎人 生化危机 艾尔登法环 喷射战士 女神异闻录
漫画全套 ~ 柯南 名侦探柯南 コナン 灌篮高手 スラムダンク 浪客剑心 乱马 犬夜叉 城市猎人
`,
  /** Colours, also of things whose names leave theirs out, and materials, sizes and conditions. */
  detail: `
黑色 G-SHOCK GR_III 无线手柄 家用游戏机 监听耳机 REALFORCE 偏光墨镜 老电话 铁壶 : 黑色 黑 黒 ブラック black
白色 EXILIM HHKB : 白色 白 纯白 ホワイト white
白色 米色 : 米白 奶白 奶油 象牙 アイボリー
米色 : 米 米黄 杏 卡其 驼 裸 ベージュ beige
棕色 Bambino : 棕色 棕 咖 咖啡色 茶色 褐 焦糖 ブラウン brown
藏青 : 藏蓝 深蓝 海军蓝 紺 ネイビー navy
蓝色 蓝牙耳机 保温杯 左手贝斯 : 蓝色 蓝 青 浅蓝 天蓝 雾霾蓝 ブルー blue
红色 水光唇膏 IXY 20周年限定款_手柄 电吉他 : 红色 红 赤 大红 酒红 レッド red
粉色 小熊玩偶 四季织 : 粉色 粉 浅粉 粉红 ピンク pink
绿色 天美时 小轮车 : 绿色 绿 墨绿 军绿 浅绿 グリーン green
灰色 : 灰 深灰 浅灰 グレー grey gray
蓝表盘 : 蓝盘
红豆色 : 豆沙 豆沙色
黄色 : 黄 イエロー yellow
透明紫 : 紫 紫色 パープル purple
银色 925银 : 银 シルバー silver
玫瑰金 铂金 金彩 金箔 : 金 金色 ゴールド gold
木制 木质 曲木 木勺 木马 : 木制 木质 实木 木头
格纹 : 格子
复古 昭和 古董波士顿包 胶片相机 老数码 掌机 打字机 : 复古 老式 vintage
橙 橙色 橘 橘色
限定 限量 : 限定 限量 限量版
哑光 : マット matte
长款 切斯特 风衣 : 长款
短大衣 对折 零钱包 短靴 : 短款
特大 65升 XL : 大号
迷你 掌上 登机 S : 小号
羊毛 : ウール wool
纯棉 重磅 牛津纺 : 纯棉 全棉 棉 コットン cotton
手工 手作 手缝 手绣 匠人 江户切子 有田烧 常滑烧 益子烧 波佐见烧 美浓烧 萩烧 备前烧 : 手工 手作 ハンドメイド handmade
真皮 皮革 牛皮 印传 : 真皮 皮革 レザー leather
TANKER : 尼龙
铁器 : 铸铁 生铁
黄杨 : 黄杨木
白檀 : 檀香 檀木
青花 波佐见烧 : 青花
监听耳机 铁三角 蓝牙耳机 : 头戴 头戴式
防泼水 防水 帐篷 G-SHOCK GORE-TEX : 防水 防雨
E卡口 : 索尼_E卡口 索尼口
驾驶 : 开车
牛乳 : 牛奶
罐装 : 铁罐
铝镁合金 : 铝 铝框
全新未使用 : 全新 新品 未拆 未使用
近乎全新 无明显伤痕污渍 : 二手 中古 闲置
`,
  /** Words that fit any item, such as for whom it is, its age and its price. */
  remark: `
男 女 男士 女士 男生 女生 男款 女款 nan nv メンズ レディース men women 学生 初中生 高中生 大学生 少女 情侣 爸爸 妈妈 父亲 母亲 男友 女友 男朋友 女朋友 闺蜜 老公 老婆 正品 正版 新款 便宜 捡漏 老钱风 平价 小众 大牌 推荐 包邮 日本 代购 日版 送 给 买 送礼 礼物 礼品 礼盒 生日 全套 整套 成套 一套 全卷 套装
原盒 带原盒 有原盒 无原盒 全原盒 带盒 有盒 无盒 盒装 创意 好看 可爱 百搭 显瘦 宽松 大容量 春夏 秋冬 春季 夏季 秋季 冬季 入门 练习 高级 高端 简约 日系 风格 码 机身 初学 近视 商务 家用 原创 收腰 修身 套机 老 旧 新 大 小 温和 舒适 耐用 轻便 保暖 透气 时尚 精致 实用
`,
}

/** Numbers of pieces, and conditions: 10包, 全31卷, 一对, 9成新. */
export const amount =
  /^(?:全?(?:\d+|[一二两三四五六七八九十])[个只件本册卷张枚片条支包袋盒瓶台套双足对点份][装入]?|[\d七八九]成?新)$/

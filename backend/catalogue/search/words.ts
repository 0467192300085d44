/**
 * Things that shoppers search for, in Chinese, Japanese and English. Plurals with `s` needn't be listed. The lines have three
 * forms, with `_` for a space:
 * - `相机 : カメラ 照相机 camera`: the words after the colon mean all those before it, which are kinds, departments or words of products'
 *   names. The first Japanese word is the translation.
 * - `耳环 ~ 耳钉`: the words after the sign aren't on sale, and find those before it as similar.
 * - `剑玉 套娃`: each word means only itself.
 */
export const things = `
上衣 : トップス 衫 top
T恤 : Tシャツ 短袖 文化衫 t-shirt tee T恤衫
巡演T恤 : band_t-shirt band_tee
衬衫 : シャツ 衬衣 ブラウス shirt blouse 恤衫
领尖扣衬衫 : dress_shirt button-down_shirt
牛津纺 : oxford_shirt
毛衣 : セーター 针织衫 羊毛衫 sweater jumper knitwear pullover 针织 冷衫
卫衣 : パーカー 帽衫 スウェット hoodie sweatshirt
外套 : 外衣 outerwear
西装 羽绒服 羽织外套 : ジャケット jacket
大衣 风衣 : コート coat
大衣 : overcoat winter_coat
风衣 : trench_coat
羽绒服 : ダウンジャケット 羽绒衣 down_jacket puffer down_coat winter_jacket ダウン
西装 : スーツ 西服 正装 suit blazer
上衣 裙装和服 外套 牛仔裤长裤 : 洋服 衣服 服装 clothes clothing
服饰 : fashion
连衣裙 : ワンピース 长裙 ドレス dress 洋装
格纹长款连衣裙 : long_dress maxi_dress
半身裙 : スカート 半裙 伞裙 skirt
裙装和服 : 女装
连衣裙 半身裙 : 裙 裙子
小纹和服 浴衣 : 着物 和服 和装 kimono
浴衣 : yukata
羽织外套 : haori kimono_jacket
牛仔裤长裤 : パンツ 裤 裤子 长裤 ズボン pants trousers
牛仔裤 丹宁 : ジーンズ 牛仔裤 jeans denim
棒球帽 草帽 : 帽子 帽 hat
棒球帽 : cap baseball_cap 鸭舌帽
草帽 : straw_hat 遮阳帽 太阳帽
围巾 : scarf scarves muffler 围脖 颈巾
手套 : glove mitten
袜子 : 袜 sock
和伞 : 伞 雨伞 油纸伞 umbrella parasol wagasa paper_umbrella

手提包 双肩公文包 口金包 : バッグ 包 包包 bag かばん 鞄
真皮手提包 单肩包 双肩书包 : 皮包 真皮包
手提包 : 提包 handbag purse 手袋
单肩包 迷你包 : ショルダーバッグ 斜挎包 挎包 shoulder_bag crossbody
迷你包 : mini_bag small_bag
托特包 : トートバッグ 帆布包 购物袋 tote tote_bag
波士顿包 : ボストンバッグ 旅行包 boston_bag travel_bag duffel_bag 旅行袋
双肩包 双肩书包 : リュック 书包 背包 双肩 backpack rucksack school_bag daypack 后背包 背囊
双肩书包 : randoseru
公文包 : ブリーフケース 电脑包 briefcase business_bag
钱包 : 財布 钱夹 皮夹 wallet 长款钱包 長財布
钱包小包 : ポーチ 小包 化妆包 pouch
口金包 口金钱包 : gamaguchi clasp_purse
零钱包 : coin_purse coin_case
行李箱 登机箱 : 拉杆箱 旅行箱 箱子 suitcase luggage
登机箱 : carry-on cabin_luggage
福袋 : lucky_bag fukubukuro

鞋靴 : シューズ 鞋 鞋子 shoe footwear
运动鞋 : スニーカー 球鞋 休闲鞋 sneaker trainer 波鞋 sports_shoe
鬼塚虎 : onitsuka
跑鞋 KAYANO : ランニングシューズ 跑鞋 跑步鞋 running_shoe
皮鞋靴子 : 革靴 皮鞋 leather_shoe
牛津鞋 : oxfords oxford_shoe dress_shoe
乐福鞋 : loafer moccasin
短靴 登山靴 : ブーツ 靴子 靴 boot
短靴 : ankle_boot
登山靴 : 登山鞋 徒步鞋 hiking_boot hiking_shoe
高跟鞋 : パンプス 高跟 heel high_heel pumps stiletto
平底鞋 : フラットシューズ 单鞋 芭蕾鞋 ballet_flat ballet_shoe flats
拖鞋 : slipper house_shoe

腕表 : 腕時計 手表 表 wristwatch
腕表 怀表 : 腕時計 watch
机械表 : 機械式時計 自动表 mechanical_watch automatic_watch
Bambino : dress_watch
军表 : military_watch field_watch
精工_5 : 精工5号
G-SHOCK : gshock 小方块
G-SHOCK Baby-G : デジタル時計 电子表 digital_watch 电子手表
怀表 : pocket_watch
戒指 : 指輪 リング 指环 ring
钻石 : ダイヤモンド 钻戒 diamond engagement_ring wedding_ring
裸石 : gemstone gem 宝石
项链 : ネックレス 吊坠 necklace 项炼
耳环 : ピアス 耳饰 耳坠 earring
戒指珠宝 手串念珠 : アクセサリー 首饰 饰品 珠宝 jewelry jewellery
手串念珠 : 数珠 佛珠 手链 念珠 手串 bracelet prayer_bead bead juzu
威灵顿框 金属圆框 镜架 : メガネ 眼镜 眼镜框 镜框 glasses eyeglasses spectacles eyeglass_frame 近视眼镜
墨镜 : サングラス 太阳镜 sunglasses 太阳眼镜

口红彩妆 : メイク 彩妆 makeup
唇膏 : 口紅 リップ lipstick lip_gloss
胭脂 : rouge blusher
护肤 : 护肤品 skincare skin_care
保湿乳 美白乳液 : 乳液 moisturizer
化妆水 保湿乳 美白乳液 : lotion 水乳
化妆水 : 爽肤水 toner
防晒霜 : 日焼け止め 防晒 sunscreen sunblock sun_cream 防晒乳
面膜 : face_mask sheet_mask facial_mask
喷雾 : face_mist facial_spray
护手霜 : hand_cream
泡澡剂 : 入浴剤 浴盐 bath_salt bath_bomb 沐浴球
手工皂 : 石鹸 香皂 肥皂 soap せっけん
木梳 : 櫛 梳子 comb hair_comb
手镜 : 手鏡 镜子 化妆镜 mirror hand_mirror
美妆个护 : 化妆品 美妆 cosmetic beauty 药妆

钢笔圆珠笔 : ペン pen
钢笔圆珠笔 画笔 : ペン 笔
钢笔 写乐 白金 : 万年筆 钢笔 fountain_pen
圆珠笔 : ballpoint ballpoint_pen 原子笔
玻璃笔 : glass_pen
手帐 线装本 线圈本 御朱印帐 : ノート 本子 手帐 手账 手账本 手帐本 日记本 journal diary planner
手帐 线装本 线圈本 御朱印帐 轻薄本 : ノート 笔记本 notebook
御朱印帐 : 御朱印帳 御朱印账 goshuin
贴纸 : シール 手账_贴纸 手帐_贴纸 贴纸_手账 贴纸_手帐 sticker
相册 : アルバム 影集 photo_album
彩色铅笔 : 色鉛筆 彩铅 铅笔 colored_pencil coloured_pencil pencil 彩笔
蜡笔 : crayon
画笔 : 毛笔 brush paintbrush
透明水彩 : 絵の具 水彩 颜料 watercolor watercolour paint
画材剪刀 : 画材 画具 art_supplies art_supply
裁缝剪 : はさみ 剪刀 scissors shears
文具 : stationery

胶片相机 数码相机 : カメラ 相机 照相机 camera
胶片相机 : フィルムカメラ 胶片机 胶卷相机 胶片 film_camera analog_camera 底片相机
半格相机 : ハーフカメラ 半格 half_frame
康泰时 一次性相机 半格相机 : コンパクトカメラ 傻瓜机 傻瓜相机 compact_camera point_and_shoot
老数码 : ccd
GR_III IXY Cyber-shot EXILIM : コンデジ 卡片机 digicam
Z_fc X100V : ミラーレス 微单 mirrorless
数码相机 : digital_camera 数位相机 デジカメ
单反 AE-1 宾得 美能达 : 一眼レフ 单反 slr film_slr 单眼 单眼相机
一次性相机 : disposable_camera
GR_III : gr3
镜头 : 相机镜头 lens camera_lens
定焦镜头 蔡司 适马 人像镜头 : 単焦点レンズ 定焦 prime_lens
腾龙 : ズームレンズ 变焦 zoom_lens
28-75mm : 2875
miniDV 数码摄像机 : デジタルビデオ dv dv机
摄像机 : 摄影机 录像机 video_camera camcorder movie_camera
放映机 : 映写機 胶片放映机 projector film_projector

游戏软件 : ゲームソフト 游戏 卡带 游戏卡 游戏碟 game video_game 游戏片 卡匣
像素勇者 : cartridge
主机 掌机 游戏兼容机 : ゲーム機 游戏机 console game_console games_console
掌机 : handheld portable_console
手柄 : コントローラー 游戏手柄 controller gamepad game_controller
街机摇杆 : arcade_stick joystick fight_stick 街机
集换式卡牌 : トレカ 卡牌 卡片 卡 trading_card card tcg
补充包 : booster_pack booster_box
预组卡组 : deck starter_deck
桌面游戏 : ボードゲーム 桌游 board_game
国际象棋 : chess chessboard
将棋盘 国际象棋 : 棋 棋盘
将棋盘 : 将棋 shogi shogi_board japanese_chess
麻将牌 : 麻雀 麻将 mahjong
花札歌牌 : かるた 花牌 歌牌 hanafuda karuta hanafuda_card
飞镖靶 : ダーツ 飞镖 飞镖盘 镖盘 dart dartboard

比例手办 : フィギュア 手办 人形手办 figure figurine anime_figure
可动手办 : action_figure
雕像 : statue
一番赏 : ichiban_kuji
隐密少女 : ninja
手办模型 : 模型 model
机甲拼装模型 : ロボット 机甲 机器人 robot mecha
未拼 拼装模型 : プラモデル 拼装 拼装模型 model_kit plamo plastic_model
超合金 : chogokin
探测船 : spaceship
恐龙怪兽软胶 : ソフビ 软胶 sofubi
怪兽加波拉斯 深海怪兽 : 怪獣 kaiju monster
霸王龙 腕龙 恐龙扭蛋 : 恐竜 dinosaur
霸王龙 : t-rex tyrannosaurus
扭蛋 : gacha gachapon capsule_toy gashapon
铁道模型 : 鉄道模型 火车模型 火车 电车 train model_train
N比例 : n_scale n_gauge
有轨电车 : tram
新干线 : shinkansen bullet_train
蒸汽机车 : steam_train steam_locomotive
合金小汽车 : ミニカー 小汽车 玩具车 车模 汽车模型 toy_car model_car car 模型车
跑车 : sports_car
消防车 : fire_truck fire_engine
厢式货车 : truck
毛绒玩偶 : ぬいぐるみ 毛绒玩具 玩偶 公仔 娃娃 毛绒 plush plushie plush_toy stuffed_animal stuffed_toy soft_toy
小熊 白熊 泰迪熊 : 熊 小熊 bear
抱枕 : body_pillow
白熊 : polar_bear
泰迪熊 : teddy teddy_bear
猫头鹰玩偶 : 猫头鹰 owl
海豹宝宝 : 海豹 seal
小爪水獭 : otter
刺猬 : hedgehog
独角兽 : unicorn
猫咪 猫又 : 猫 cat
套娃 : マトリョーシカ 俄罗斯套娃 matryoshka russian_doll nesting_doll
雏人偶 套娃 : doll
玩偶玩具 恐龙怪兽软胶 铁道模型 合金小汽车 铁皮机器人 : おもちゃ 玩具 toy
木质拼图 : パズル 拼图 puzzle jigsaw
积木 : block building_block
剑玉 : kendama
木马摇摇椅 : rocking_horse
风筝 : kite
木算盘 : abacus soroban

动漫周边 : グッズ 周边 谷子 merch merchandise
吧唧 : 缶バッジ 徽章 badge pin
娃衣 : doll_clothes
立牌 : acrylic_stand standee
海报 : poster
复制原画 赛璐珞原画 : 原画 art_print artwork
赛璐珞原画 : cel animation_cel
应援棒 : ペンライト 荧光棒 light_stick penlight glow_stick
票根 : ticket

手斧 : 斧 斧头 axe hatchet ax
露营用品 : 露营装备 camping_gear
帐篷 : tent
露营灯 : camping_light camping_lamp
露营灯 灯笼 : lantern
指南针 : compass
渔具 : 钓具 fishing fishing_gear 钓鱼
路亚 : ルアー 假饵 鱼饵 lure
溪流竿 : 釣り竿 鱼竿 钓竿 钓鱼竿 fishing_rod fishing_pole
纺车轮 : リール 渔轮 渔线轮 鱼线轮 reel fishing_reel
硬式棒球 : 野球ボール 棒球 baseball
足球 : football soccer soccer_ball
硬式棒球 足球 : ボール ball
球类球拍 : ラケット 球拍 racket racquet
网球拍 : tennis tennis_racket
羽毛球拍 : badminton badminton_racket
乒乓球拍 : table_tennis ping_pong
小轮车 : 自転車 自行车 单车 bicycle bike bmx 脚踏车
轮滑鞋 : ローラースケート 溜冰鞋 旱冰鞋 roller_skate skate rollerblade
滑板 : skateboard longboard
望远镜 : 望遠鏡 telescope 天文观测
显微镜 : microscope

轻薄本 : ノートパソコン 电脑 笔记本电脑 laptop computer pc
HHKB REALFORCE : キーボード 键盘 computer_keyboard
HHKB REALFORCE 电子琴 : keyboard
鼠标 : mouse mice trackball computer_mouse 滑鼠
打印机 : printer
打字机 : typewriter
文字处理机 : word_processor
计算器 : calculator
老电话 : telephone rotary_phone old_phone vintage_phone
显像管电视 : テレビ 电视 电视机 crt tv television
闹钟 座钟 : 時計 钟 时钟 clock
闹钟 : alarm_clock
座钟 : table_clock desk_clock
家电数码 : 家電 数码 electronics

漫画全套 : 漫画 漫画书 manga comic マンガ まんが
画集写真集 : 画集 画册 设定集 art_book artbook photo_book 写真
图录 : exhibition_catalogue exhibition_catalog
杂志 : 雑誌 magazine
编织 : knitting
相机杂志 : カメラ雑誌 摄影杂志
文库本 : 小説 novel paperback literature
漫画书籍 : 書籍 书 图书 book

电吉他 木吉他 : ギター 吉他 guitar 结他
电吉他 : electric_guitar stratocaster strat
篠笛 : 笛 笛子 竹笛 flute
口琴 : harmonica
陶笛 : ocarina
拇指琴 : kalimba thumb_piano
木吉他 : アコースティックギター 民谣吉他 acoustic_guitar folk_guitar
贝斯 : bass bass_guitar
小提琴 : violin fiddle
三味线 : shamisen
尤克里里 : ukulele
和太鼓 : 鼓 drum taiko
电子琴 : electronic_keyboard synthesizer electric_piano electronic_piano digital_piano
吉他弦乐 管乐键盘打击乐 : 楽器 instrument musical_instrument
监听耳机 铁三角 蓝牙耳机 : ヘッドホン 耳机 headphone ヘッドフォン
监听耳机 : studio_headphone monitor_headphone
音响耳机 : 音响 audio
收录机 : ラジカセ 收音机 录音机 磁带机 radio boombox cassette_player tape_recorder tape_player
麦克风 : マイク 话筒 microphone mic
黑胶 名盘 7英寸 : レコード 唱片 黑胶 黑胶唱片 vinyl record vinyl_record lp
动画主题曲 : soundtrack anime_song
初回限定盘 : cd
偶像 : idol
磁带 : カセットテープ 录音带 cassette cassette_tape blank_tape
黑胶 名盘 初回限定盘 : 专辑
黑胶 名盘 初回限定盘 相册 : album

茶壶茶具 : 茶器 茶具 tea_set teaware
铁壶 茶壶 朱泥壶 : 急須 壶 茶壶 teapot tea_pot kyusu
铁壶 : 鉄瓶 iron_teapot tetsubin iron_kettle kettle
抹茶碗 : 碗 bowl tea_bowl matcha_bowl chawan
茶杯 威士忌杯 啤酒杯 玻璃杯 马克杯 保温杯 : カップ 杯 杯子 cup
茶杯 : teacup yunomi 湯のみ
玻璃杯 马克杯 保温杯 : コップ 水杯
玻璃杯 江户切子 : グラス glass drinking_glass water_glass
酒壶酒杯套装 : 徳利 清酒杯 酒壶 sake_set sake_cup tokkuri sake_bottle
酒器酒杯 : 酒器 酒杯 酒具 drinkware barware
威士忌杯 : whisky_glass whiskey_glass
江户切子 : kiriko edo_kiriko
啤酒杯 : beer_glass beer_mug
马克杯 : マグカップ 咖啡杯 mug coffee_cup coffee_mug
保温杯 : ボトル 保温瓶 水壶 thermos water_bottle bottle flask travel_mug
三德刀 : 菜刀 厨刀 刀具 大马士革刀 knife knives kitchen_knife kitchen_knives chef_knife santoku
寿喜烧锅 玉子烧锅 砂锅 : 鍋 锅具 pot pan cookware
砂锅 : donabe clay_pot
玉子烧锅 : tamagoyaki_pan egg_pan
寿喜烧锅 : sukiyaki_pot
餐具便当盒 : 食器 餐具 tableware
便当盒 : 弁当箱 饭盒 bento bento_box lunch_box 便当 お弁当箱
盘子 : 皿 盘 餐盘 碟子 plate dish dinner_plate お皿
夫妻筷 : 箸 筷子 chopstick
木勺 : スプーン 勺子 勺 spoon
巡演毛巾 : towel
厨房器皿 : キッチン用品 厨具 kitchenware

和果子 布丁 零食 巧克力 饼干 : お菓子 零食 点心 snack sweets 甜点 甜品 糕点 茶点 下午茶 おかし
茶点零食 : 食品 food
和果子 : wagashi
栗子馒头 : manju
宇治抹茶 : 抹茶 抹茶粉 matcha matcha_powder green_tea_powder
煎茶 宇治抹茶 焙茶 : お茶 茶 茶叶 tea
煎茶 : 緑茶 green_tea sencha
焙茶 : hojicha houjicha latte
咖啡豆 : コーヒー 咖啡 咖啡粉 coffee coffee_bean
饼干 : クッキー 曲奇 cookie biscuit 餅乾
仙贝 : cracker rice_cracker senbei 煎餅
巧克力 : チョコレート 生巧 chocolate 朱古力
金平糖 : 飴 糖果 糖 candy candies konpeito
团子 : dango mochi
布丁 : pudding custard
拉面 : ramen noodle
薯片 : chips potato_chips crisps
槐花蜜 : はちみつ 蜂蜜 honey

花瓶 : 花器 vase flower_vase
大壶 水指 : jar
九谷烧 : kutani
信乐烧 : shigaraki
古伊万里 : imari
备前烧 : bizen
萩烧 : hagi
益子烧 : mashiko
有田烧 : arita
美浓烧 : mino
波佐见烧 : hasami
常滑烧 : tokoname
挂轴和风摆件 : 置物 摆件 工艺品 装饰品 装饰 ornament decoration
挂轴 : 掛軸 字画 painting scroll hanging_scroll kakejiku wall_scroll wall_art 书画 掛け軸
风铃 : wind_chime furin
灯笼 : paper_lantern chochin
鲤鱼旗 : koinobori koi_flag carp_streamer
京扇子 应援扇 : 扇子
京扇子 : 扇 折扇 fan folding_fan sensu
应援扇 : uchiwa
雏人偶 : 人偶 hina_doll japanese_doll ひな人形
古铜钱 : 古銭 铜钱 coin
古董工艺 : 骨董 古董 古玩 antique 骨董品

日本刀 武士刀 露营灯

上衣 ~ 背心 吊带 polo 长袖 tank_top
连衣裙 ~ 礼服 旗袍 洛丽塔 小黑裙 gown
服饰 ~ 古着
外套 ~ 皮衣 夹克 冲锋衣 棉服 马甲 vest
围巾 ~ 披肩 丝巾 shawl
棒球帽 草帽 ~ 渔夫帽 贝雷帽 beanie beret
短靴 ~ 马丁靴 雪地靴 长靴
茶壶 ~ 紫砂壶
单鞋凉鞋 ~ 凉鞋 洞洞鞋 木屐 sandal geta サンダル
手串念珠 ~ 手镯 手环 bangle
唇膏 胭脂 ~ 眼影 粉底 粉底液 腮红 eyeshadow foundation blush
护肤 ~ 眼霜 精华 精华液 洗面奶 卸妆油 面霜 serum face_cream
半身裙 ~ 短裙 百褶裙
牛仔裤长裤 ~ shorts
毛衣 ~ 开衫 cardigan
运动鞋 ~ 板鞋 篮球鞋 足球鞋 小白鞋 老爹鞋
钱包 零钱包 ~ 卡包 卡夹
耳环 ~ 耳钉 耳夹
挂件 ~ 钥匙扣 keychain keyring
将棋盘 国际象棋 ~ 象棋 围棋
比例手办 ~ 粘土人
扭蛋 ~ 盲盒
胶片相机 ~ 拍立得
收录机 ~ 音箱 随身听 speaker walkman
监听耳机 铁三角 蓝牙耳机 ~ earphone earbud headset イヤホン
积木 ~ 乐高 lego
护手霜 保湿乳 : クリーム cream
户外运动 : 运动用品 运动 sports
福袋 和果子 饼干 : 年货
益智木玩 : 木玩
和果子 饼干 京扇子 江户风铃 : 伴手礼 手信 特产 お土産 souvenir
抹茶碗 宇治抹茶 : 茶道
925银 : 银饰
动漫周边 : 同人
厨房器皿 挂轴和风摆件 : 家居 杂货 日用品 器物
腕表 怀表 座钟 闹钟 : 钟表
应援棒 应援扇 巡演毛巾 : 应援
票根 ~ 门票
小纹和服 浴衣 ~ 汉服
手提包 单肩包 ~ 腋下包 水桶包 链条包 妈咪包
戒指 ~ 对戒
戒指珠宝 ~ 胸针
唇膏 ~ 唇釉 唇彩 润唇膏
圆珠笔 ~ 中性笔 水笔
镜头 ~ 长焦镜头 广角镜头
花札歌牌 ~ 扑克牌 纸牌
小提琴 ~ 大提琴
毛绒玩偶 ~ 洋娃娃 布娃娃
镜架 ~ 老花镜
座钟 ~ 挂钟
抹茶碗 ~ 饭碗
羽毛球拍 ~ 羽毛球
服饰 ~ 男装
`

/** Materials, colours and the like. Alone, they find all things of which they are true. */
export const details = `
黑色 : ブラック 黑 black
白色 : ホワイト 白 white
米色 : ベージュ 卡其 beige khaki
白色 米色 : アイボリー 象牙 象牙白 米白 ivory
棕色 : ブラウン 咖啡色 褐色 brown
藏青 : ネイビー 深蓝 navy navy_blue dark_blue
蓝色 藏青 : blue
蓝色 : ブルー 蓝
红色 : レッド 红 赤 red
粉色 : ピンク 粉 pink
绿色 : グリーン 绿 green
灰色 : グレー 灰 grey gray
女款 裙装和服 高跟鞋 芭蕾平底鞋 : レディース 女 女士 女生 women woman ladies womens
纯棉 重磅 牛津纺 : コットン 纯棉 全棉 cotton
真皮 皮革 牛皮 软皮 : レザー 皮 真皮 皮质 leather 皮具
银色 925银 : シルバー 银 silver
金彩 金箔 K金 玫瑰金 铂金 : ゴールド 金 gold
黄色 : イエロー 黄 yellow
透明紫 : パープル 紫 紫色 purple
昭和 复古 老数码 单反 AE-1 宾得 美能达 康泰时 半格相机 古董波士顿包 怀表 古铜钱 掌机 卡带 打字机 老电话 显像管 初代计算器 : レトロ 复古 老式 retro vintage old 老 旧
男 ~ men man mens
男 男士 男生 男款
木质 木制 曲木 木勺 木算盘 木梳 白檀 : 木製 木质 木制 木头 实木 wooden wood
格纹 : チェック 格子 checked plaid gingham
陶瓷花瓶 有田烧 常滑烧 益子烧 波佐见烧 美浓烧 萩烧 备前烧 : 陶器 陶瓷 瓷器 ceramic pottery porcelain
手工 手作 手缝 手绣 匠人 : ハンドメイド 手工 handmade
防泼水 防水 GORE-TEX : 防水 waterproof
GORE-TEX : ゴアテックス gtx
正绢 : シルク 真丝 丝绸 silk
羊毛 : wool
羊绒 : cashmere
灯芯绒 : corduroy
亚麻 : linen
帆布 : canvas
竹 : bamboo
钛 : titanium
白金 铂金 : platinum
玫瑰金 : rose_gold
水晶 : crystal
漆 : lacquer lacquerware
铁器 : cast_iron
铜制 : copper
铁皮 锡制 : tin
铝镁合金 : aluminium aluminum
1/43 1/18 超合金 : diecast
白檀 : sandalwood
欧泊 : opal
海蓝宝 : aquamarine
坦桑石 : tanzanite
大马士革 : damascus
偏光 : polarized
太阳能 : solar
石英 : quartz
碎花 : floral
赤耳 : selvedge selvage
阔腿 : wide_leg
左手 : left-handed
降噪 : noise_cancelling noise_canceling
柚子 : yuzu
爵士 : jazz
夫妻 对杯 : ペア 情侣 pair couple
演唱会 巡演 应援棒 应援扇 : ライブ 演唱会 concert
赛璐珞 : セルロイド 赛璐璐
全新未使用 : 新品 全新 new unused
近乎全新 无明显伤痕污渍 : 中古 二手 闲置 used second_hand secondhand pre-owned
露营用品 : キャンプ 露营 camping
厨房器皿 : キッチン 厨房 kitchen
监听耳机 铁三角 蓝牙耳机 : 头戴 头戴式
动漫周边 比例手办 机甲拼装模型 漫画全套 动画 原画 : アニメ 动漫 anime 二次元
樱花 : sakura cherry_blossom
珍珠 : pearl
限定 : limited limited_edition
无线 蓝牙耳机 : wireless
蓝牙耳机 : bluetooth
机械表 : automatic mechanical
S码 : 小号 小码 small size_s
M码 : 中号 中码 medium size_m
L码 : 大号 large size_l
L码 XL码 : 大码
XL码 : 加大 extra_large size_xl xl
22.5cm : 35码 size_35
23cm : 36码 size_36
23.5cm : 37码 size_37
24cm : 38码 size_38
24.5cm : 39码 size_39
25.5cm : 40码 41码 size_40 size_41
26.5cm : 42码 size_42
27.5cm : 43码 44码 size_43 size_44
28.5cm : 45码 size_45
4人 : 四人
5双 : 五双
5只 : 五只
美白 昭和
`

/** Famous makers and stories that aren't on sale, after the similar items to show instead. */
export const makers = `
运动鞋 ~ 耐克 nike 阿迪达斯 adidas aj 乔丹 新百伦 匡威 万斯 jordan converse vans new_balance
手提包 双肩公文包 钱包小包 ~ lv 路易威登 gucci 古驰 爱马仕 香奈儿 蔻驰 coach 普拉达 prada 迪奥 dior louis_vuitton hermes chanel
服饰 ~ 优衣库 三宅一生 山本耀司 川久保玲 无印良品 uniqlo muji issey_miyake
外套 ~ 北面 始祖鸟 north_face
腕表 ~ 劳力士 欧米茄 浪琴 rolex omega
戒指珠宝 ~ 卡地亚 蒂芙尼 克罗心 西太后 cartier tiffany
护肤 ~ sk2 兰蔻 雅诗兰黛 资生堂 sk-ii shiseido
主机 掌机 游戏兼容机 ~ switch ps5 ps4 xbox gba psp playstation game_boy gameboy sega famicom ファミコン
游戏 ~ 任天堂 nintendo
胶片相机 数码相机 ~ 徕卡 哈苏 宝丽来 leica hasselblad polaroid instax
比例手办 ~ 海贼王 火影 鬼灭之刃 初音未来 初音 龙珠 原神 one_piece naruto demon_slayer hatsune_miku miku dragon_ball nendoroid sailor_moon
机甲拼装模型 ~ 高达 变形金刚 eva gundam gunpla transformers evangelion bandai tamiya 钢弹 ガンプラ
恐龙怪兽软胶 ~ 奥特曼 哥斯拉 假面骑士 ultraman godzilla
集换式卡牌 ~ 宝可梦 皮卡丘 游戏王 pokemon pikachu yugioh yu-gi-oh ポケモンカード
毛绒玩偶 ~ 吉伊卡哇 三丽鸥 凯蒂猫 迪士尼 龙猫 吉卜力 哆啦A梦 jellycat chiikawa sanrio hello_kitty disney totoro ghibli doraemon
好利获得 : olivetti
X100V 一次性相机 : fuji
GR-DVL7 : jvc
电吉他 ~ fender gibson
游戏软件 ~ 塞尔达 马里奥 最终幻想 zelda mario final_fantasy
漫画全套 ~ 柯南 灌篮高手 slam_dunk
合金小汽车 ~ tomica hot_wheels
监听耳机 铁三角 蓝牙耳机 ~ airpods
渔具 ~ shimano
零食 巧克力 饼干 ~ kitkat pocky
`

/** Words that fit any item, such as its price and for whom it is. They find nothing by themselves. */
export const remarks = `
正品 正版 新款 便宜 捡漏 平价 小众 推荐 包邮 代购 日本 日版 日式 送 给 买 礼物 生日 爸爸 妈妈 女友 男友 老公 老婆 好看 可爱 百搭 入门 新手 学生 全 的 带原盒 原盒 附 一套 全套
码 尺码 以内 以下 之内 装 用 年 全卷
小 大 好物 开箱 试色 体验 长辈 老师 孩子 结婚 情人节 圣诞 过年
a the for with in from of and mom dad mother father girlfriend boyfriend wife husband friend cheap cheapest cute best good nice set japan japanese size authentic under below less than up to
`

/** Cases and other parts that names mention, though they aren't what is on sale. */
export const parts = '木盒 桐盒 皮套 皮表带 日文键位 静音轮 侧拉链 日本地图 日本地図'

/** Traditional Chinese and Japanese letters, each followed by the simplified one. Only those in names of items and places. */
const pairs =
  `錶表鐘钟鏡镜鍊链鏈链環环飾饰項项褲裤襯衬衛卫絨绒針针織织連连風风圍围帶带長长襪袜傘伞雙双書书錢钱銭钱財财運运動动涼凉馬马遊游戲戏機机電电腦脑視视話话鍵键盤盘響响樂乐楽乐藝艺術术筆笔鋼钢鉛铅圓圆円圆紙纸膠胶貼贴畫画雜杂雑杂誌志寫写攝摄單单単单
  數数碼码頭头捲卷辦办積积圖图図图將将撲扑羅罗龍龙竜龙車车飛飞營营帳帐釣钓魚鱼網网壘垒籃篮轉转転转壺壶鐵铁鉄铁湯汤當当鍋锅擺摆掛挂軸轴幣币餅饼乾干麵面綠绿緑绿紅红藍蓝黃黄銀银護护膚肤潔洁顏颜妝妆粧妆髮发髪发週周邊边應应簽签專专輯辑調调時时計计
  懷怀懐怀輪轮釦扣釘钉寶宝鑽钻戶户戸户燈灯匯汇復复複复製制員员國国産产產产眞真萬万韓韩蘭兰語语說说説说彈弹貓猫鳥鸟熱热溫温濕湿紀纪鋁铝鑰钥鎖锁滌涤緞缎縫缝練练習习學学賣卖買买傳传統统經经輕轻軽轻邁迈進进遠远適适選选達达還还門门間间閃闪關关陽阳
  陰阴隱隐難难靜静題题類类養养騎骑驚惊鬥斗鴨鸭鷹鹰麗丽齊齐齒齿歯齿戀恋愛爱亞亚亜亚帯带氣气気气變变変变鈴铃蓋盖個个無无層层檯台臺台絲丝曬晒裝装體体質质純纯條条鬆松櫃柜爐炉壓压麥麦蘋苹優优庫库簡简繡绣補补噴喷劑剂濃浓蠟蜡燭烛鐲镯墜坠鍍镀鑲镶鉤钩
  藥药滿满葉叶雞鸡豬猪蝦虾醬酱鹽盐點点飯饭館馆獸兽獅狮賞赏戰战隊队劍剑槍枪賽赛聲声錄录線线纖纤紋纹綢绸縮缩繪绘絵绘紗纱細细組组結结絹绢聖圣聯联聽听臉脸與与舊旧艦舰華华蓮莲薩萨蘇苏號号裏里裡里見见觀观記记設设試试讀读讓让豐丰貝贝貨货貴贵資资贈赠軌轨
  軍军軟软載载農农郵邮釀酿銅铜錫锡鈕钮鋪铺鍛锻鏟铲鑄铸雲云韋韦頂顶頸颈駕驾髒脏鬍胡鳳凤齡龄龜龟姊姐媽妈嬰婴孫孙寧宁對对島岛嶼屿幹干廚厨廠厂徑径從从恆恒憶忆擋挡攜携擴扩斷断於于昇升會会東东棟栋業业極极榮荣樣样槳桨樓楼標标權权歐欧歡欢氈毡漢汉漿浆
  潤润澤泽濾滤灑洒煙烟爾尔牆墙狀状獨独瑪玛瓏珑甕瓮畢毕異异療疗盃杯盜盗睏困磚砖禮礼種种稱称穩稳窯窑竅窍筍笋節节範范築筑籠笼糧粮緊紧緣缘縣县總总績绩繩绳繼继羣群
  兩两臨临喬乔亂乱親亲億亿僅仅倉仓儀仪價价眾众傷伤倫伦俠侠偵侦側侧兒儿內内岡冈冊册衝冲凱凯擊击剛刚創创劇剧勞劳區区醫医佔占釐厘廂厢發发後后啞哑團团園园場场壞坏塊块墊垫殼壳處处備备夾夹奧奥婭娅實实宮宫寬宽賓宾尋寻導导壽寿塵尘屬属嵐岚師师幫帮開开張张徠徕惡恶
  掃扫報报擬拟換换搖摇顯显桿杆來来楊杨傑杰檔档夢梦檢检橫横櫻樱桜樱潑泼測测塗涂漬渍漁渔滾滚濱滨滅灭靈灵燒烧爺爷獄狱獵猎蝟猬獺獭盞盏監监著着確确鹼碱祿禄禪禅競竞箏筝納纳紡纺終终縐绉維维編编職职勝胜腳脚騰腾捨舍莖茎薦荐蕎荞熒荧蒔莳獲获襖袄譽誉認认證证詩诗諾诺
  諜谍謎谜譜谱賢贤賬账購购費费賀贺賊贼過过跡迹鈦钛鈎钩鉬钼鉑铂鉻铬鏽锈鋒锋鑼锣鋸锯鎂镁鏢镖閒闲鬧闹聞闻闊阔陣阵際际隨随雛雏霧雾須须頓顿預预領领餌饵饅馒馳驰駛驶駿骏驤骧鯉鲤鯖鲭鷗鸥鵝鹅枱台灣湾離离鄉乡鎮镇蘆芦樹树義义興兴貢贡啟启壯壮橋桥烏乌鶯莺壢坜濟济順顺`.replace(
    /\s/g,
    '',
  )

const simplified = new Map(Array.from({ length: pairs.length / 2 }, (_, index) => [pairs[2 * index], pairs[2 * index + 1]]))

/** The length stays the same. */
export const simplify = (text: string) => text.replace(/\p{Script=Han}/gu, (letter) => simplified.get(letter) ?? letter)

const units: Record<string, string> = { 克拉: 'ct', 克: 'g', 毫米: 'mm', 厘米: 'cm', 公分: 'cm', 毫升: 'ml', 升: 'l' }
const unit = new RegExp(`(?<=\\d ?)(?:${Object.keys(units).join('|')})`, 'g')

/**
 * Replaces full-width, capital and traditional letters by plain ones, and 500克 by 500g, so that searches ignore these
 * differences. Latin words and numbers are separated: 富士X100 becomes `富士 x 100`.
 */
export const plain = (text: string) =>
  simplify(text.normalize('NFKC').toLowerCase())
    .replace(/[^\p{L}\p{N}\p{M}々ー]+/gu, ' ')
    .replace(unit, (name) => units[name] ?? name)
    .replace(/[a-z]+|\d+/g, ' $& ')
    .replace(/ +/g, ' ')
    .trim()

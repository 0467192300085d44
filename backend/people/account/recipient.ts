import { sum } from '../../catalogue/lists.ts'

/** Signs that replace recognised parts of an address, so that the words beside them keep their context. */
export const signs = { name: '☻', phone: '☎', place: '⌂' }

const surname =
  '(?:欧阳|诸葛|司马|上官|司徒|皇甫|慕容|令狐|[王李张刘陈杨黄赵吴周徐孙马朱胡郭何林罗高梁郑谢宋唐许韩邓冯曹彭曾肖萧田董潘袁蔡蒋余于杜叶程魏苏吕丁任卢姚沈钟姜崔谭陆范汪廖石金韦贾夏付傅方邹熊白孟秦邱侯江尹薛闫雷龙黎史贺陶顾龚郝邵钱严覃武戴莫孔向常汤温康施牛樊葛邢安齐易乔伍庞颜倪庄聂章鲁岳翟殷詹申耿关兰焦俞左柳甘祝包宁尚符舒阮柯纪梅童凌毕单季裴霍成苗曲盛翁蓝游辛管柴蒙鲍华喻祁蒲滕饶牟艾尤阳穆古楼卓简])'
const title = '(?:先生|女士|小姐|太太|老师|同学|师傅|阿姨|叔叔|大爷|经理|医生)'
const usualName = new RegExp(`^${surname}(?:\\p{Script=Han}{1,2}|\\p{Script=Han}{0,2}${title})$`, 'u')
/** The position of a name that follows a house number without a space. */
const gluedName = new RegExp(`(?<=[\\d号楼幢栋层室座])(?=${surname}\\p{Script=Han}{1,2}收?\\s*${signs.phone})`, 'gu')

/** The space between somebody's Chinese name and the same in Latin letters. */
const secondName = new RegExp(`(?<=${surname}\\p{Script=Han}{1,2})\\s+(?=[a-z]+(?:\\s[a-z]+){1,2}(?!\\p{L}))`, 'giu')

/** The endings of streets, buildings and sentences. A few of these letters end names, too: 李国栋. */
const noName = /[省市区县旗乡村路街道巷弄号楼幢层室座苑厦寓院厂店部场馆站大桥柜口门队组的了吧吗呢]$|中心$|自取$|^.家[庄堡桥]$/
const seldomName = /[镇里城园栋庄学校]$/
const politeness = /^(?:你好|您好|中国|谢谢|多谢|麻烦|辛苦|帮|请|寄|快递|放|送|发|我)/

function nameScore(word: string, wordBefore?: string, wordAfter?: string) {
  const isUsual = usualName.test(word)
  const mayBeName = /^[\p{L}·.' -]{2,20}$/u.test(word) && !noName.test(word) && !politeness.test(word)
  if (!mayBeName || (seldomName.test(word) && !isUsual)) return 0
  const reasons: [boolean, worth: number][] = [
    [wordBefore === signs.name, 4],
    [wordBefore === signs.phone || wordAfter === signs.phone, 3],
    [wordAfter === '收', 4],
    [isUsual, 2],
    // After the house number. Chinese words there are mostly buildings.
    [!wordAfter && /[\d号室]$/.test(wordBefore ?? '') && /^[A-Z][a-z]/.test(word), 1],
    [wordAfter === signs.place, 2],
    // The street comes after the region.
    [wordBefore === signs.place, -2],
    [seldomName.test(word), -1],
  ]
  return sum(reasons.map(([holds, worth]) => (holds ? worth : 0)))
}

export function findRecipient(words: string[]) {
  const names = words.flatMap((word, index) =>
    word
      .split(/[/、&()（）]|收$/)
      .filter(Boolean)
      .map((name) => ({ name, place: index, worth: nameScore(name, words[index - 1], words[index + 1]) })),
  )
  return names.filter(({ worth }) => worth > 0).sort((a, b) => b.worth - a.worth)[0]
}

/** A name of several Latin words stays whole. */
const cut = /(?:(?<!(?:^|[\s,，:：/])[a-z.]+)\s|\s(?![a-z])|[,，;；:：。!！|])+/i
export const splitWords = (text: string) =>
  text
    .replace(gluedName, ' ')
    .replace(secondName, '/')
    .replace(/(?<=\p{L})\s*([/、&])\s*(?=\p{L})/gu, '$1')
    .split(cut)
    .filter(Boolean)

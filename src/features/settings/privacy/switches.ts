import { privacy } from '~/stores/user/privacy'

export const privacySwitches = {
  recommend: {
    title: '个性化内容推荐',
    label: '个性化推荐',
    hint: '开启后将展示个性化推荐内容，提升您的购物体验',
    explanation: `为了给您提供更贴合您个人需求的个性化商品及服务，提高您的购物效率及体验，我们可能会使用到您如下信息：您在访问或使用澄岫市集网站或客户端时的服务日志，包括浏览记录、点击查看记录、搜索查询记录、点赞、收藏、添加至购物车、交易，以及IP地址、使用语言、访问日期和时间。您所使用设备相关信息，包括设备型号、操作系统版本、设备设置、MAC地址及IMEI、设备识别码等软硬件特征信息；设备所在位置相关信息（包括您授权的GPS位置）。我们会基于您以上的个人信息提取您的用户画像和需求特征，并向您推荐您可能感兴趣的商品或服务。

 如果您对个性化推荐的商品或服务不感兴趣或者不希望我 们为您提供个性化推荐的服务，您可以通过下面按钮关闭 个性化推荐服务。如果您关闭按钮，您看到的推荐内容相关性将会降低，如需要您可再次开启。`,
    isOn: () => privacy.recommend,
    turn: privacy.allowRecommend,
  },
  clipboard: {
    title: '剪切板',
    label: '允许读取剪切板',
    hint: '',
    explanation:
      '开启状态下,剪切板信息仅会在您的设备上进行处理,不会存储您的剪切板信息用于任何其他用途。\n关闭后,将不再读取剪切板信息,使用体验可能受到影响。',
    isOn: () => privacy.clipboard,
    turn: privacy.allowClipboard,
  },
}
export type PrivacySwitchKind = keyof typeof privacySwitches

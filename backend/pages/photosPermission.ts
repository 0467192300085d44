import { article } from './parts/article.ts'

/** Why the app wants the photos. */
export default article('相册权限说明', {
  什么时候会用到: '以图搜图、更换头像、晒单、提交售后凭证，以及保存商品图片时。',
  怎样使用: '我们只读取您选中的照片，不会浏览或上传相册里的其他内容。',
  不允许会怎样: '您将无法上传或保存照片，浏览和购买不受影响。',
})

import { article } from './parts/article.ts'

/** Why the app wants the camera. */
export default article('相机权限说明', {
  什么时候会用到: '以图搜图、拍摄头像、晒单拍照，以及上传身份证照片时。',
  怎样使用: '只有您点了拍照，相机才会打开。照片只用于您正在做的那件事。',
  不允许会怎样: '您仍然可以从相册选择照片，其他功能不受影响。',
})

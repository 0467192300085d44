import { article } from './parts/article.ts'

/** Why the app wants the microphone. */
export default article('麦克风权限说明', {
  什么时候会用到: '向客服发送语音，以及拍摄晒单视频时。',
  怎样使用: '只在您按住说话或录像时收音，松开即停止。',
  不允许会怎样: '您仍然可以用文字联系客服，其他功能不受影响。',
})

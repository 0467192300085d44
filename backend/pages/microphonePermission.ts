import { article } from './parts/article.ts'

export default article('麦克风权限说明', {
  什么时候会用到: '目前没有功能会用到麦克风。',
  怎样使用: '以后有功能需要时，会先征得您的同意。',
  不允许会怎样: '不影响任何功能。',
})

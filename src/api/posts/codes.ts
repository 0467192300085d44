/** Whether a post has earned its reward. The writer can still improve a plain one. */
export const postTypes = { plain: 1, rewarded: 2 } as const

/** The chat messages that the phone lets its user choose from, and that a report then carries. */
export const messages = [
    { id: 'message-1', text: 'Buy now, only today!!!' },
    { id: 'message-2', text: '恭喜您中奖了，请点击链接领取' },
    { id: 'message-3', text: 'Send me your code, please.' }
];

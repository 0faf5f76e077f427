/*
 * Holds the example's texts in three languages under the same keys, which the pages name by dotted
 * path, such as 'person.ask'. A new key belongs in all three. The marker <name> keeps its spelling
 * in each translation, because Person passes the value under `name`.
 */
import { phraseBook } from '../phrases';

export const t = phraseBook({
    en: {
        people: { title: 'People', empty: 'Nobody here yet', add: 'Add' },
        person: {
            title: 'Person',
            name: 'Name',
            save: 'Save',
            remove: 'Remove',
            ask: 'Remove <name>?',
            missing: 'Enter a name'
        }
    },
    'zh-CN': {
        people: { title: '成员', empty: '还没有成员', add: '添加' },
        person: {
            title: '成员资料',
            name: '姓名',
            save: '保存',
            remove: '移除',
            ask: '移除<name>？',
            missing: '请输入姓名'
        }
    },
    'zh-rTW': {
        people: { title: '成員', empty: '還沒有成員', add: '新增' },
        person: {
            title: '成員資料',
            name: '姓名',
            save: '儲存',
            remove: '移除',
            ask: '移除<name>？',
            missing: '請輸入姓名'
        }
    }
});

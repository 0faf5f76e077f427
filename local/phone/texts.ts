/*
 * Looks up the wording of the phone's own screens by key, in the language that phone.language
 * names at the moment of the call. The rows of text and the column numbers work as a pair: the key
 * picks the row, the language picks the place in it. Nothing is cached, so a component shows a new
 * language once it renders again.
 */
import { phone } from './state';

/**
 * The order within a row is fixed: English, simplified Chinese, traditional Chinese. A row's type
 * is a plain list of strings, so the compiler does not notice a missing or swapped translation.
 */
const texts = {
    apps: ['Apps', '应用', '應用'],
    testPages: ['Test pages', '测试页面', '測試頁面'],
    meeting: ['Quorvane Meet', 'Quorvane 会议', 'Quorvane 會議'],
    room: ['Room name', '会议室名称', '會議室名稱'],
    join: ['Join', '加入', '加入'],
    ok: ['OK', '确定', '確定'],
    cancel: ['Cancel', '取消', '取消'],
    done: ['Done', '完成', '完成'],
    search: ['Search', '搜索', '搜尋'],
    pickPeople: ['Choose people', '选择联系人', '選擇聯絡人'],
    pickPerson: ['Choose a person', '选择一位联系人', '選擇一位聯絡人'],
    pickScopes: ['Who may use it', '选择可用范围', '選擇可用範圍'],
    pickPictures: ['Choose pictures', '选择图片', '選擇圖片'],
    pickFiles: ['Choose files', '选择文件', '選擇檔案'],
    fromComputer: ['From this computer', '从本机选择', '從本機選擇'],
    camera: ['Camera', '相机', '相機'],
    crop: ['Use this part', '使用这部分', '使用這部分'],
    departments: ['Departments', '部门', '部門'],
    people: ['People', '人员', '人員'],
    nobody: ['Nobody found', '没有找到联系人', '沒有找到聯絡人'],
    organizations: ['Your organizations', '你的组织', '你的組織'],
    shareTo: ['Share to', '分享到', '分享到'],
    shared: ['Shared', '已分享', '已分享'],
    copied: ['Copied', '已复制', '已複製'],
    saved: ['Saved to the album', '已保存到相册', '已儲存到相簿'],
    scan: ['Scan a code', '扫描二维码', '掃描二維碼'],
    scanned: ['Content of the code', '二维码内容', '二維碼內容'],
    switchUser: ['Use as', '切换用户', '切換使用者'],
    newWindow: ['open another phone', '打开另一部手机', '開啟另一部手機'],
    outside: ['This page lies outside the phone.', '此页面在手机之外。', '此頁面在手機之外。'],
    openOutside: ['Open in the browser', '在浏览器中打开', '在瀏覽器中開啟'],
    chatWith: ['Chat with', '聊天：', '聊天：'],
    messages: ['Messages', '消息', '訊息'],
    pickMessages: ['Choose messages', '选择消息', '選擇訊息'],
    report: ['Report this person', '投诉', '投訴'],
    signIn: ['You are signed in.', '您已登录。', '您已登入。'],
    signedOut: [
        'Your session has ended. Please sign in again.',
        '登录已失效，请重新登录。',
        '登入已失效，請重新登入。'
    ],
    unlock: ['Unlock with your fingerprint', '使用指纹解锁', '使用指紋解鎖'],
    installed: ['Installed', '已安装', '已安裝'],
    panel: ['Bridge', '桥接面板', '橋接面板'],
    loadFailed: ['The page could not be loaded.', '页面加载失败。', '頁面載入失敗。'],
    uploadFailed: ['The picture could not be stored.', '图片上传失败。', '圖片上傳失敗。'],
    speech: ['What was said', '语音内容', '語音內容']
};

/**
 * With 'zh-rTW' the column is 2, so t('search') gives '搜尋'.
 */
const COLUMNS = { en: 0, 'zh-CN': 1, 'zh-rTW': 2 };

/**
 * The key type comes from the table itself, so a misspelled key fails to compile.
 */
export const t = (key: keyof typeof texts) => texts[key][COLUMNS[phone.language]];

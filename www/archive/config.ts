import type { CurrentUserInfo, PreviewFile } from '../foundation/bridge/services';
import { joinUrl, withQuery } from '../foundation/page/address';

const KINDS = {
    text: ['doc', 'docx', 'pdf', 'odt', 'txt'],
    spreadsheet: ['xlsx', 'xls', 'ods', 'csv'],
    presentation: ['pptx', 'ppt', 'odp']
};

/** What the editor is told; its field names are the editor's own. Nothing for a file that it can't open. */
export function editorConfig(
    { user_id, nickname }: Pick<CurrentUserInfo, 'user_id' | 'nickname'>,
    { file_id, file_name, file_type, file_download_url }: PreviewFile,
    callbackServer: string
) {
    const documentType = (Object.keys(KINDS) as (keyof typeof KINDS)[]).find(kind => KINDS[kind].includes(file_type));

    return (
        documentType && {
            type: 'mobile',
            documentType,
            document: {
                permissions: { edit: true },
                key: file_id,
                fileType: file_type,
                title: file_name,
                url: file_download_url
            },
            editorConfig: {
                lang: 'zh-CN',
                callbackUrl: withQuery(joinUrl(callbackServer, '/v1/only-office-callback/quorvane'), {
                    user_id,
                    username: nickname,
                    name: file_name
                }),
                user: { id: user_id, name: nickname },
                customization: { showReviewChanges: true }
            }
        }
    );
}

export type EditorConfig = NonNullable<ReturnType<typeof editorConfig>>;

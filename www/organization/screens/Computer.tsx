/*
 * Tells the user where to manage the organization on a computer and offers to scan a code there.
 * The address comes from the API configuration, and the scan is left to openQRC.
 */
import { unescapeString } from '../../foundation/http/escape';
import { answerTo, getApiConfig, openQRC, useTitleBar } from '../../foundation/kit';
import { Button } from '../../foundation/ui';
import { Icon } from '../icons';
import { t } from '../phrases';

/** These lines stand in Chinese in every language. */
const ADVANTAGES = ['更方便管理企业通讯录', '海量办公应用更多选择', '更多个性化设置'];

export function Computer() {
    useTitleBar({ title: t('Computer.header.title') });

    // The address is unescaped for display and stands as plain text, not as a link to tap. Nothing
    // waits for the scan's result.
    return (
        <div class='computer'>
            <span class='computer-picture'>
                <Icon name='computer' size={72} />
            </span>
            <p>{t('Computer.content.link')}</p>
            <p class='computer-link'>{unescapeString(answerTo(getApiConfig).admin_link)}</p>
            <ul lang='zh-CN'>
                {ADVANTAGES.map(text => (
                    <li key={text}>{text}</li>
                ))}
            </ul>
            {/* The host says itself what went wrong with a code. */}
            <Button class='wide' onClick={() => void openQRC()}>
                {t('Computer.button.scan')}
            </Button>
        </div>
    );
}

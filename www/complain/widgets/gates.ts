import type { BusinessUser } from '../../foundation/bridge/services';

/** Why a user can't go on, told in a dialog; `next` is what its second button leads to. */
export interface Obstacle {
    title?: string;
    content: string;
    cancel_text?: string;
    confirm_text: string;
    next?: 'login' | 'permissions' | 'businesses';
}

const OBSTACLES = {
    login: {
        content: '您的操作需要登录并选择办事企业后才可进行，请先登录。',
        cancel_text: '暂不登录',
        confirm_text: '立即登录',
        next: 'login'
    },
    permission: {
        content: '您的操作需要获得企业办事权限后才可进行，请先申请办事权限。',
        cancel_text: '暂不申请',
        confirm_text: '立即申请',
        next: 'permissions'
    },
    business: {
        content: '您的操作需要关联企业并获得办事权限才可进行，请先关联。',
        cancel_text: '暂不关联',
        confirm_text: '立即关联',
        next: 'businesses'
    },
    disabled: {
        title: '温馨提示',
        content: '您的办事权限已被禁用，如果需要办事，您可以联系企业法人进行启用',
        confirm_text: '知道了'
    }
} as const satisfies Record<string, Obstacle>;

/** What stands between a user and a service page. Some pages also let in a user whose permission was disabled. */
export function obstacleFor(
    user: Pick<BusinessUser, 'biz'> | undefined,
    letsDisabledIn: boolean
): Obstacle | undefined {
    if (!user) {
        return OBSTACLES.login;
    }
    const { role_level, user_state, current_org_name } = user.biz;

    if (user_state === 'disabled') {
        return letsDisabledIn ? undefined : OBSTACLES.disabled;
    }

    return role_level === 'L1' ? OBSTACLES.permission : current_org_name ? undefined : OBSTACLES.business;
}

import type { NamedInLanguages } from '../foundation/phrases';

/** A department or a company inside an organization. */
export interface OrgNode extends NamedInLanguages {
    id: string;
    org_code: string;
    /** The ids of the departments above it and its own. */
    path: string;
}

/** A member's place: a department and what the member does there. */
export interface EmployeePosition {
    /** Tells positions apart on the page. */
    id: string;
    org_id: string;
    org_name: string;
    org_path: string;
    job_title: string | null;
    primary: boolean;
}

/** A member, as pages send and receive it; the platform adds the ids. */
export interface OrgEmployee {
    id: string;
    org_code: string;
    user_id: string;
    /** The account, a phone number. */
    username: string;
    name: string;
    avatar: string;
    mobile: string;
    email: string;
    sort_order: number;
    positions: Omit<EmployeePosition, 'id'>[];
}

export interface OrgLevel {
    children?: OrgNode[] | null;
    employees?: OrgEmployee[] | null;
}

/** A request to join the organization. */
export interface OrgApplication {
    id: string;
    org_code: string;
    status: 'APPLYING' | 'APPROVED' | 'REJECTED' | 'IGNORED';
    addresser: { name: string; phone: string; avatar: string } | null;
}

export interface OrgAdmin {
    id: string;
    user_id: string;
    name: string;
    username: string;
    avatar: string;
    /** "OWNER" for the organization's owner. */
    type?: string;
}

export type JoinPolicy = 'direct' | 'approve';

export interface OrgSettings {
    theme_settings?: { theme?: string };
    application_settings?: { policy?: JoinPolicy };
}

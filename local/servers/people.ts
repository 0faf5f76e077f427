/** The people that the phone can sign in as. Every server knows them and their tokens. */

export interface Person {
    user_id: string;
    /** The account name, which is the phone number. */
    username: string;
    name: string;
    phone: string;
    /** Media id of the picture. */
    avatar: string;
    domain_id: string;
    access_token: string;
    client_id: string;
    job_title: string;
    /** What the person is in the seeded organization; nothing for somebody outside it. */
    role?: 'owner' | 'administrator' | 'employee';
}

export const DOMAIN = 'quorvane';
export const ORGANIZATION = 'org-quorvane';

function person(key: string, number: number, name: string, job_title: string, role?: Person['role']): Person {
    const phone = `1380000${String(number).padStart(4, '0')}`;

    return {
        user_id: `u-${key}`,
        username: phone,
        name,
        phone,
        avatar: `avatar-${key}`,
        domain_id: DOMAIN,
        access_token: `token-${key}`,
        client_id: `client-${key}`,
        job_title,
        role
    };
}

export const people: Person[] = [
    person('anna', 1, '安娜 Anna Lindqvist', 'Managing director', 'owner'),
    person('ben', 2, 'Ben Okafor', 'Office manager', 'administrator'),
    person('chen', 3, '陈小明 Chen Xiaoming', '软件工程师', 'employee'),
    person('dora', 4, 'Dora Maximiliane Hohenfels-Waldburg', 'Head of international partnerships', 'employee'),
    person('emil', 5, 'Emil Sørensen', 'Designer', 'employee'),
    person('fang', 6, '王芳 Wang Fang', '人事主管', 'employee'),
    person('gita', 7, 'Gita Raman', 'Accountant', 'employee'),
    person('hugo', 8, 'Hugo Marchetti', 'Sales', 'employee'),
    person('ines', 9, 'Inês Carvalho', 'Support', 'employee'),
    person('jun', 10, '李俊 Li Jun', ''),
    person('kofi', 11, 'Kofi Mensah', '')
];

import { IconRecordAccount, IconRecordContact, IconRecordLead, IconRecordOpportunity } from '../base/icons/constants';
import type { Icon } from '../base/icons/types';

interface RecordType {
    labelKey: string;
    icon?: Icon;
}

/** The kinds of records; a service may know others. */
export const RECORD_TYPE: Record<string, RecordType | undefined> = {
    ACCOUNT: { labelKey: 'record.type.account', icon: IconRecordAccount },
    CONTACT: { labelKey: 'record.type.contact', icon: IconRecordContact },
    LEAD: { labelKey: 'record.type.lead', icon: IconRecordLead },
    OPPORTUNITY: { labelKey: 'record.type.opportunity', icon: IconRecordOpportunity },
    OWNER: { labelKey: 'record.type.owner' }
};

/** Of a note, and of what is searched for. */
export const NOTES_MAX_LENGTH = 255;

export const MIN_SEARCH_LENGTH = 2;

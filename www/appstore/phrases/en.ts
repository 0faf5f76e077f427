/** A no-break space keeps the words of these texts on one line. */
const whole = (text: string) => text.replace(/ /g, '\u00a0');

/**
 * The phrase book finds these texts by dotted keys, such as `t('message.error')`, so a renamed key
 * must change in all three languages and wherever it is used, with its spelling as it stands, as
 * in `errorForShorcut`. The keys under `step2` are put together at run time in `FirstSteps`, so a
 * search for the full key finds no use. The space that begins `installed` belongs to the text and
 * keeps the word apart from what precedes it. `dayText` fills in `format.date`: 5 March 2024
 * becomes "05 March 2024". A phone set to German gets these texts, too, if the host names no
 * language.
 */
export const en = {
    name: whole('Application Store'),
    isvName: 'Industry Solutions',
    title: { purchase: 'Purchase', authority: 'Application Authority Settings' },
    tag: { all: 'All' },
    item: {
        add: 'Add',
        purchase: 'Purchase',
        added: 'Added',
        installed: ' installed',
        mandatory: whole('Mandatory installation'),
        description: 'Description',
        noDescription: 'No description yet.',
        info: 'Info',
        category: 'Category:',
        updatedDate: 'Updated Date:',
        version: 'Version:'
    },
    message: {
        empty: 'No application',
        noData: 'No more data',
        placeholder: 'Enter Keywords',
        error: whole('Error, please try again!'),
        noOrg: 'There is no corresponding Org info',
        nobody: 'Nobody would see this application any more. Save it all the same?'
    },
    format: { date: 'DD MMMM YYYY' },
    empty: {
        step1: { msg1: 'No apps can be added', msg2: 'Three steps to add application' },
        step2: {
            msg1: 'Create or apply an Org',
            msg2: 'Login admin system to create or add an application',
            msg3: 'Then you can add the application'
        }
    },
    purchase: {
        specification: 'Optional Specifications',
        free: 'Free Version',
        cycle: 'Usage Cycle',
        permanent: 'Permanent',
        license: 'License',
        agree: 'Agree',
        agreement: 'Service provider application software license and service agreement',
        needPay: 'Need Pay',
        validityPeriod: 'Validity Period',
        permanentValidity: 'Permanent Validity',
        purchase: 'Purchase'
    },
    authority: {
        visibleRange: 'Visible Range Of Application',
        visibleForAll: 'Visible For All',
        visibleForSomeone: 'Visible For Someone',
        visibleTips: 'Please select the visible range, you can select department or person',
        visibleInAppTab: 'To be visible in【Applications】',
        category: 'Application Catalog',
        top: 'Top Application',
        submit: 'Submit',
        message: {
            success: 'Saved successfully',
            errorForRange: 'Failed to modify application visible range',
            errorForCategory: 'Failed to modify catalog',
            errorForShorcut: 'Failed to modify application display options',
            errorForTop: 'Failed to modify application topping options'
        }
    }
};

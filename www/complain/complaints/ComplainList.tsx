/*
 * Lists the reasons for a complaint and opens the form with the chosen one. The evidence params
 * pass through unchanged, and the title and type of the reason go along, so the form needs no
 * lookup of its own.
 */
import { go, type ScreenProps } from '../../foundation/nav';
import { Row, Rows } from '../../foundation/ui';
import { Page } from '../parts/Page';
import { reasonsFor } from '../rules/reports';

/** Why somebody complains about messages or a person. */
export function ComplainList({ params }: ScreenProps) {
    const { type, delivery_ids, session_id, media_ids, user_id, avatar } = params;
    // Anything but 'message' is treated as 'user', a missing type included. The result picks the
    // reasons and is also sent on, so that the form works with the same kind.
    const reportSource = type === 'message' ? 'message' : 'user';

    return (
        <Page title='投诉' atOnce>
            <Rows title='请选择投诉的原因：'>
                {reasonsFor(reportSource).map(reason => (
                    <Row
                        key={reason.type}
                        title={reason.title}
                        onClick={() =>
                            go('/complain/form', {
                                delivery_ids,
                                session_id,
                                media_ids,
                                user_id,
                                avatar,
                                reportName: reason.title,
                                reportType: reason.type,
                                reportSource
                            })
                        }
                    />
                ))}
            </Rows>
        </Page>
    );
}

/*
 * Lets the user pick a category from a sheet. pickCategory opens the sheet and passes its close
 * function as onSelected, so a press on a row both shuts the sheet and becomes the value the
 * caller awaits. FeedbackType asks for the categories of the given type once the sheet draws it.
 */
import { Empty, eachRow, openSheet, Row, useLoaded } from '../../foundation/ui';
import { feedbackApi } from '../api/feedback';
import type { FeedbackCategory } from '../api/records';
import { Loaded } from '../parts/Page';

interface FeedbackTypeProps {
    parentCategory: FeedbackCategory;
    /**
     * The choice made before, if any: its name heads the sheet in place of 请选择, and the row with
     * its id is checked.
     */
    selectCategory?: FeedbackCategory;
    onSelected(category: FeedbackCategory): void;
}

/** The categories within one type of feedback. */
function FeedbackType({ parentCategory, selectCategory, onSelected }: FeedbackTypeProps) {
    // A reply without a result becomes an empty list, drawn as 暂无分类.
    const categories = useLoaded(() => feedbackApi.getCategoryList(parentCategory).then(reply => reply?.result ?? []));

    return (
        <>
            <h2 class='sheet-title'>{selectCategory?.name ?? '请选择'}</h2>
            <Loaded of={categories}>
                {list =>
                    list.length ? (
                        <ul>
                            {eachRow(list, category => (
                                <Row
                                    key={category.id}
                                    title={category.name}
                                    checked={category.id === selectCategory?.id}
                                    onClick={() => onSelected(category)}
                                />
                            ))}
                        </ul>
                    ) : (
                        <Empty text='暂无分类' />
                    )
                }
            </Loaded>
        </>
    );
}

/** Gives the category that the user picks, or nothing when he closes the sheet. */
export const pickCategory = (parentCategory: FeedbackCategory, selectCategory?: FeedbackCategory) =>
    openSheet<FeedbackCategory>(
        close => <FeedbackType parentCategory={parentCategory} selectCategory={selectCategory} onSelected={close} />,
        '请选择分类',
        'category-sheet'
    );

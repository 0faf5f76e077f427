/** How much fits. The pages check it as well, before they send anything. */
export const LIMITS = {
    departmentName: { least: 2, most: 100 }
};

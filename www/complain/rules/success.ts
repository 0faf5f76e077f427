type Body = { [field: string]: unknown; message?: string };

/** A field that is missing or null is no number at all. */
const numberIn = (value: unknown) => Number(value ?? Number.NaN);

const byStatus = ({ status }: Body) => numberIn(status) === 0;

/** The operator's servers each tell in their own way that a request succeeded; those that are not here never say no. */
const SUCCESS: Record<string, ((body: Body) => boolean) | undefined> = {
    default: byStatus,
    searchServer: byStatus,
    policyServer: ({ success }) => numberIn(success) === 1,
    govAffairServer: ({ code }) => code === '00' || code === 0,
    servicesServer: ({ errcode }) => errcode === 0
};

/** An empty body is no refusal. */
export const isSuccess = (serverName: string, body: Body | null) => !body || (SUCCESS[serverName]?.(body) ?? true);

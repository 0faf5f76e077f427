/**
 * Keeps 45 people in memory and serves them in slices. The slices hold the stored objects
 * themselves, so a saved name also changes records already handed out.
 */
export interface PersonRecord {
    id: string;
    name: string;
    post: string;
}

const people: PersonRecord[] = [
    ...'安娜,Ben Okafor,陈小明,Dora Maximiliane Hohenfels-Waldburg'.split(',').entries()
].map(([at, name]) => ({ id: `${at}`, name, post: at ? 'Product' : '产品经理' }));

// Ids continue at "4", so each equals its index.
for (let at = people.length; at < 45; at++) {
    people.push({ id: `${at}`, name: `Guest ${at}`, post: '' });
}

/** Stands for a server. */
export const api = {
    async people(skip: number) {
        return people.slice(skip, skip + 20);
    },
    async save(id: string, name: string) {
        people.find(person => person.id === id)!.name = name;
    }
};

/*
 * Lets pages take, pick, crop, save and upload pictures, and pick files. The pickers yield
 * `Picture` records, which `picked` turns into what a page expects; where upload is asked for,
 * `uploadAll` stores them first and adds a media id. Limits are checked after the choice and
 * before any upload. Failures that the user should know of go through `refuse`, which shows a
 * toast and throws.
 */
import type { PickedFile, PickedImage } from '../../../www/foundation/bridge/services';
import { pictureOf, SERVER } from '../addresses';
import type { PhoneServices } from '../bridge';
import { toast } from '../layers';
import { type Picture, takePhoto } from '../samples';
import { phone, update } from '../state';
import { t } from '../texts';
import { pickFiles } from '../ui/FilePicker';
import { addToAlbum, cropPicture, pickPictures } from '../ui/PicturePicker';
import { showPictures } from '../ui/PictureViewer';
import { askChoice } from '../ui/parts';

/** The page's own script turns the file into a local address. */
const local = (file: File) => file as unknown as string;

/**
 * The `key` goes along so that the page can hand it back as `imageKeys` and find the picture
 * selected next time.
 */
const picked = ({ key, file, width, height }: Picture): PickedImage => ({
    imageURL: local(file),
    key,
    imageInfo: { width, height, size: file.size }
});

/** The host tells its user why a choice fails: to the page that looks like a cancelled one. */
function refuse(reason: string): never {
    toast(reason);
    throw new Error(reason);
}

/**
 * Since `refuse` never returns, `response` is a real response after the `catch`, and the type
 * needs no undefined.
 */
async function uploaded(picture: Picture): Promise<PickedImage> {
    const form = new FormData();

    form.append('file', picture.file);
    const response = await fetch(`${SERVER}/api/medias/images?access_token=${phone.person.access_token}`, {
        method: 'POST',
        body: form
    }).catch(() => refuse(t('uploadFailed')));
    const { status, result, message } = await response.json();

    // Success is told by `status` in the reply's body, where 0 means stored; the server's own
    // message is preferred for the toast.
    if (status !== 0) {
        refuse(message || t('uploadFailed'));
    }

    return { ...picked(picture), mediaId: result };
}

/** The page gets its pictures only once they are stored, so nobody goes on without them. One that fails takes no other along. */
async function uploadAll(pictures: Picture[]) {
    // Blocks the screen while the uploads run side by side; the `finally` takes the block away
    // however they end.
    update(() => (phone.loading = { title: '', block: true }));
    try {
        // A failed upload becomes an empty list that `flat` drops. If the second of three fails,
        // the first and third remain in their order; only when all fail does the whole call
        // reject.
        const stored = (await Promise.all(pictures.map(picture => uploaded(picture).catch(() => [])))).flat();

        return stored.length ? stored : Promise.reject(new Error(t('uploadFailed')));
    } finally {
        update(() => (phone.loading = undefined));
    }
}

/**
 * Each photo goes into the album first, so a later choice can offer it again.
 */
const photograph = async (caption?: string) => addToAlbum(await takePhoto(caption));

const pickOne = async () => (await pickPictures({ multiple: false }))[0];

async function save(url: string) {
    const response = await fetch(url);

    if (!response.ok) {
        throw new Error('The picture could not be loaded');
    }
    // A link with `download` that is clicked by script makes the browser store the blob as a file
    // instead of opening it.
    const link = document.createElement('a');

    link.href = URL.createObjectURL(await response.blob());
    link.download = 'picture';
    link.click();
    toast(t('saved'));
}

/**
 * 1572864 bytes read as "1.5 MB".
 */
const megabytes = (size: number) => `${(size / 1024 / 1024).toFixed(1)} MB`;

/** Limits in bytes; -1 and 0 are none. */
function checkSizes(sizes: number[], limit?: { single_select_size: number; total_select_size: number }) {
    // A missing `limit` turns both checks off, as -1 does.
    const { single_select_size: single = -1, total_select_size: total = -1 } = limit ?? {};
    const sum = sizes.reduce((all, size) => all + size, 0);

    // A file of exactly the limit passes. With 10 for one and 15 for all, sizes 8 and 7 pass, 8
    // and 8 fail on the sum, and 11 fails here before the sum is looked at.
    if (single > 0 && sizes.some(size => size > single)) {
        refuse(`No file may be larger than ${megabytes(single)}`);
    }
    if (total > 0 && sum > total) {
        refuse(`The files may not be larger than ${megabytes(total)} together`);
    }
}

export const Quorvane_Image: PhoneServices['Quorvane_Image'] = {
    selectImages: async (_, options) =>
        (await pickPictures({ multiple: true, selected: options?.imageKeys, limit: 9 })).map(picked),
    takePhoto: async () => picked(await photograph()),
    selectImage: async () => picked(await pickOne()),
    selectImageWithEdit: async () => picked(await cropPicture(await pickOne())),
    takePhotoWithEdit: async () => picked(await cropPicture(await photograph())),
    // A media id wins over an address if both are given.
    saveImages: (_, { mediaId, url }) => save(mediaId ? pictureOf(mediaId) : (url ?? '')),
    showImages: (_, { urls, mediaIds, position }) => showPictures(urls ?? (mediaIds ?? []).map(pictureOf), position),
    cleanCompressImage: () => undefined,
    async chooseImages(_, { multiple, imageKeys, auto_upload, file_limit }) {
        const pictures = await pickPictures({
            multiple: Boolean(multiple),
            selected: imageKeys,
            limit: file_limit?.max_select_count
        });

        // Checked before the upload, so a choice that is too large stores nothing on the server.
        checkSizes(
            pictures.map(({ file }) => file.size),
            file_limit
        );

        return auto_upload ? uploadAll(pictures) : pictures.map(picked);
    },
    async takePicture(_, { editable, auto_upload }) {
        const photo = await photograph();
        const picture = editable ? await cropPicture(photo) : photo;

        // The list has one picture, so a failed upload rejects in `uploadAll` and `[0]` is there
        // whenever this goes on.
        return auto_upload ? (await uploadAll([picture]))[0] : picked(picture);
    },
    async takePhotoAndAddWaterMark(_, { content, mark_disable, time_enable, location_enable }) {
        const lines = [
            mark_disable ? '' : content,
            time_enable && new Date().toLocaleString(),
            location_enable && '31.2304, 121.4737'
        ];

        // Lines that are switched off are false, undefined or empty here; `filter(Boolean)`
        // removes them, so the caption has no blank lines.
        return picked(await photograph(lines.filter(Boolean).join('\n')));
    },
    async actionForLongPressImage(_, options) {
        const url = options.url ?? options.src;

        // The only choice is to save, so its index isn't needed; a rejected choice ends the call
        // before `save`.
        await askChoice(undefined, [t('saved')]);
        if (typeof url === 'string') {
            await save(url);
        }
    }
};

export const Images: PhoneServices['Images'] = {
    getImages: async () => (await pickPictures({ multiple: true })).map(picked)
};

export const userAvatar: PhoneServices['userAvatar'] = {
    // The cropped picture is dropped: the call resolves to nothing once the user is through.
    changeAvatarByTakePhoto: async () => void (await cropPicture(await photograph())),
    changeAvatarByPhotoAlbum: async () => void (await cropPicture(await pickOne()))
};

/**
 * Remembers the keys of files chosen since the module loaded, which is all that `isFileExist` goes
 * by.
 */
const chosenFiles = new Set<string>();
const openFile = (_: unknown, options: Record<string, unknown>) =>
    toast(String(options.file_name ?? options.name ?? options.key ?? t('pickFiles')));

export const Quorvane_Files: PhoneServices['Quorvane_Files'] = {
    filePreviewOnline: () => ({
        file_name: 'Plan 2026.txt',
        file_id: 'plan-2026',
        file_type: 'txt',
        file_download_url: `${SERVER}/documents/plan-2026`
    }),
    async chooseFiles(_, { multiple, file_keys, file_limit }) {
        const files = await pickFiles({ multiple, selected: file_keys, limit: file_limit?.max_select_count });

        checkSizes(
            files.map(({ file }) => file.size),
            file_limit
        );

        return files.map(({ key, file }): PickedFile => {
            chosenFiles.add(key);

            return { key, name: file.name, fileURL: local(file), size: file.size };
        });
    },
    isFileExist: (_, { key }) => ({ exist: chosenFiles.has(String(key)) }),
    showFile: openFile,
    readFile: openFile,
    getUserFilePath: () => ({ path: '/storage/emulated/0/Quorvane' })
};

/** Pictures in the phone's album and camera, drawn on the spot. */

export interface AlbumPicture {
    key: string;
    name: string;
    width: number;
    height: number;
    draw(canvas: CanvasRenderingContext2D, width: number, height: number): void;
}

type Draw = AlbumPicture['draw'];

function sky(top: string, bottom: string, then: Draw): Draw {
    return (canvas, width, height) => {
        const gradient = canvas.createLinearGradient(0, 0, 0, height);

        gradient.addColorStop(0, top);
        gradient.addColorStop(1, bottom);
        canvas.fillStyle = gradient;
        canvas.fillRect(0, 0, width, height);
        then(canvas, width, height);
    };
}

function hills(...colors: string[]): Draw {
    return (canvas, width, height) =>
        colors.forEach((color, layer) => {
            const base = height * (0.55 + layer * 0.14);

            canvas.fillStyle = color;
            canvas.beginPath();
            canvas.moveTo(0, height);
            for (let x = 0; x <= width; x += 8) {
                canvas.lineTo(x, base - Math.sin(x / width / 0.13 + layer * 2.1) * height * 0.06);
            }
            canvas.lineTo(width, height);
            canvas.fill();
        });
}

const sun =
    (x: number, y: number, size: number, color: string, then: Draw): Draw =>
    (canvas, width, height) => {
        canvas.fillStyle = color;
        canvas.beginPath();
        canvas.arc(width * x, height * y, Math.min(width, height) * size, 0, Math.PI * 2);
        canvas.fill();
        then(canvas, width, height);
    };

const blocks =
    (...colors: string[]): Draw =>
    (canvas, width, height) =>
        colors.forEach((color, index) => {
            const step = width / colors.length;
            const tall = height * (0.35 + ((index * 37) % 50) / 100);

            canvas.fillStyle = color;
            canvas.fillRect(index * step, height - tall, step - 2, tall);
        });

const paper: Draw = (canvas, width, height) => {
    canvas.fillStyle = '#fff';
    canvas.fillRect(width * 0.12, height * 0.08, width * 0.76, height * 0.84);
    canvas.fillStyle = '#b7c0cc';
    for (let line = 0; line < 12; line++) {
        const length = line % 4 === 3 ? 0.35 : 0.6;

        canvas.fillRect(width * 0.2, height * (0.16 + line * 0.06), width * length, height * 0.018);
    }
};

export const album: AlbumPicture[] = [
    {
        name: 'morning.jpg',
        width: 1200,
        height: 800,
        draw: sky('#8ec5fc', '#f5e6c8', hills('#7ba58d', '#4f7c6b', '#2f5249'))
    },
    {
        name: 'evening.jpg',
        width: 900,
        height: 1200,
        draw: sky('#37306b', '#f2a65a', sun(0.5, 0.6, 0.16, '#ffe8b0', hills('#5b3a63', '#2c2143')))
    },
    {
        name: 'town.jpg',
        width: 1000,
        height: 1000,
        draw: sky('#dfe9f3', '#ffffff', blocks('#56657a', '#8593a6', '#3f4d63', '#a7b2c1', '#65748a', '#4a586d'))
    },
    { name: 'lake.jpg', width: 1600, height: 700, draw: sky('#cfe8ef', '#6ba3be', hills('#274b6d', '#0c7489')) },
    { name: 'notes.jpg', width: 800, height: 1100, draw: sky('#d8c3a5', '#c9ad86', paper) },
    {
        name: 'desert.jpg',
        width: 1200,
        height: 900,
        draw: sky('#fbd786', '#f7797d', sun(0.75, 0.3, 0.1, '#fff4d6', hills('#d17b46', '#9c4a2f')))
    },
    {
        name: 'poster.jpg',
        width: 600,
        height: 1500,
        draw: sky('#134e5e', '#71b280', sun(0.5, 0.35, 0.3, '#f4d35e', blocks('#0b3954', '#087e8b', '#bfd7ea')))
    },
    {
        name: 'night.jpg',
        width: 1100,
        height: 800,
        draw: sky('#0f2027', '#2c5364', sun(0.2, 0.25, 0.07, '#e8eef2', hills('#18323d', '#0d1b21')))
    }
].map((picture, index) => ({ ...picture, key: `album-${index + 1}` }));

function canvasOf(width: number, height: number) {
    const canvas = document.createElement('canvas');

    canvas.width = width;
    canvas.height = height;

    return { canvas, context: canvas.getContext('2d')! };
}

export function preview({ width, height, draw }: AlbumPicture) {
    const scale = 240 / Math.max(width, height);
    const { canvas, context } = canvasOf(Math.round(width * scale), Math.round(height * scale));

    draw(context, canvas.width, canvas.height);

    return canvas.toDataURL('image/jpeg', 0.8);
}

const toFile = (canvas: HTMLCanvasElement, name: string) =>
    new Promise<File>(resolve =>
        canvas.toBlob(blob => resolve(new File([blob!], name, { type: 'image/jpeg' })), 'image/jpeg', 0.86)
    );

export interface Picture {
    key: string;
    file: File;
    width: number;
    height: number;
}

export async function develop(picture: AlbumPicture, caption = ''): Promise<Picture> {
    const { name, key, width, height } = picture;
    const { canvas, context } = canvasOf(width, height);

    picture.draw(context, width, height);
    write(context, caption, height);

    return { key, file: await toFile(canvas, name), width, height };
}

function write(context: CanvasRenderingContext2D, text: string, height: number) {
    const size = Math.round(height / 28);

    context.font = `${size}px sans-serif`;
    context.fillStyle = '#fff';
    context.shadowColor = '#000a';
    context.shadowBlur = size / 3;
    for (const [index, line] of text.split('\n').reverse().entries()) {
        context.fillText(line, size, height - size * 1.4 * (index + 1));
    }
}

let photos = 0;

/** The camera sees the same view each time; the hour on it tells the photos apart. */
export function takePhoto(caption = '') {
    const scene = album[photos++ % 3];
    const stamp = new Date().toLocaleString();

    return develop({ ...scene, key: `photo-${Date.now()}`, name: `photo-${photos}.jpg` }, caption || stamp);
}

export async function readPicture(file: File): Promise<Picture> {
    const { width, height } = await createImageBitmap(file);

    return { key: `${file.name}-${file.size}-${file.lastModified}`, file, width, height };
}

/** The square that begins at `x`, `y` and is `side` wide, in the picture's own pixels. */
export async function crop(picture: Picture, x: number, y: number, side: number): Promise<Picture> {
    const size = Math.min(Math.round(side), 800);
    const { canvas, context } = canvasOf(size, size);

    context.drawImage(await createImageBitmap(picture.file), x, y, side, side, 0, 0, size, size);

    return { key: `${picture.key}-cropped`, file: await toFile(canvas, 'cropped.jpg'), width: size, height: size };
}

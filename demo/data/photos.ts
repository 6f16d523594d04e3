const photos: Buffer[] = [];

/** Keeps an uploaded photo until the next start: its address. */
export const keepPhoto = (base64: string) => `/backend/photos/${photos.push(Buffer.from(base64, "base64")) - 1}.jpg`;

export const photoAt = (path: string) => photos[Number.parseInt(path, 10)];

/** A plus of 78 by 78 pixels for the title bar, which the host takes in this form only. */
export const MORE_ICON =
    'base64:iVBORw0KGgoAAAANSUhEUgAAAE4AAABOAQMAAAC0ZLJeAAAABlBMVEUAAAAcJDBnajLRAAAAAXRSTlMAQObYZgAAABxJREFUeNpjYBiCgP/AcGX+B4E/lDCHc+gMKQAAKVtEI9DT7mUAAAAASUVORK5CYII=';

/** The colours of a chart's series. */
export const color_D8212E = "#D8212E";
export const color_fc3d39 = "#fc3d39";
export const color_3baee4 = "#3baee4";
export const color_39b0c5 = "#39b0c5";
export const color_20c6bd = "#20c6bd";
export const color_3dc55e = "#3dc55e";
export const color_fecb2f = "#fecb2f";
export const color_fd9426 = "#fd9426";

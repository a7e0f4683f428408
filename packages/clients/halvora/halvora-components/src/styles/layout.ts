// Distances shared by the screens, in points.
export const HEADER_HEIGHT = 50;
export const SIDE_PADDING = 16;
export const MAX_CONTAINER_WIDTH = 720;
export const MAX_WIDTH_CHART_WIDTH = 400;
export const BOTTOM_START_BUTTON_PADDING = 88;
export const CIRCLE_TARGET_WIDTH = 335;
export const CIRCLE_TARGET_HEIGHT = 260;
export const BOTTOM_BAR_HEIGHT = 50;
/** How far the round button in the middle of the tab bar stands out above it. */
export const ACTION_BUTTON_OVERHANG = 16;
export const BOTTOM_BAR_MARGIN = 10;
export const BOTTOM_BUTTON_HEIGHT = 80;
export const CONTENT_PADDING = 24;
export const TOP_BACKGROUND_HEIGHT = 205;

export const buildFeedbackIntegration = () => () => undefined;

export const JobDetailScreen = () => null;

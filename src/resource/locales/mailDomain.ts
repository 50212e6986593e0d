/** The domain from which the loyalty platform writes to members; the build puts the deployment's in. */
export const mailDomain = process.env.EXPO_PUBLIC_MAIL_DOMAIN ?? 'vantari.example';

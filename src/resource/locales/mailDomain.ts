/** The domain from which the loyalty platform writes to members. Each deployment sets its own. */
export const mailDomain = process.env.EXPO_PUBLIC_MAIL_DOMAIN ?? 'vantari.example';

/** Each generation of the platform's protocol has a vendor content type. */
export const ApiContentType = {
  V3_4: { contentType: 'application/vnd.vantari-v3.4+json' },
  V4_0: { contentType: 'application/vnd.vantari-v4.0+json' },
  V4_1: { contentType: 'application/vnd.vantari-v4.1+json' },
} as const;

export const vendorContentType = 'application/vnd.vantari';

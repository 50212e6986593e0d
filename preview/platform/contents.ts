/*
 * Answers requests for media, CMS contents, rankings and galleries. The handlers only read the
 * data: they filter it and map it to the shape of the reply. Rankings take the most work:
 * `wantedCharts` selects charts, `describeChart` turns each into one entry per period, and
 * `ownAmount` supplies the member's value. Fields of a request are read leniently, so each handler
 * decides what a missing one means.
 */
import type { Gallery } from '#/core/api/types/media';
import type { OperationReply } from '#/core/api/types/operations';
import type { RankedAccount, RankingChart } from '#/core/api/types/ranking';

import type { Chart, Media, PlatformData } from '../data';
import { list, number, record, text } from '../json';
import { Refusal } from '../refusal';
import type { Call, MemberCall, Route } from '../router';
import { accountOf } from './members';

/**
 * Gives the kind under both names. `theme` drops `displayType` again.
 */
const describeMedia = (media: Media) => ({
  mediaId: media.id,
  mediaURL: media.url,
  mediaName: media.name,
  displayType: media.displayType,
  mediaType: media.displayType,
});

/**
 * Without a match the reply is an empty list, not a refusal.
 */
function retailerMedia({ data, params, body }: Call): OperationReply<'getRetailerMedia'> {
  const type = text(record(body.json).displayType);
  return {
    status: 0,
    media: Object.values(data.media)
      .filter((media) => media.retailerId === params.retailerId && media.displayType === type)
      .map(describeMedia),
  };
}

/**
 * Media without a `retailerId` belong to the platform. Avatars are left out.
 */
const theme = ({ data }: Call): OperationReply<'getPlatformTheme'> => ({
  status: 0,
  // Media of the platform itself have their kind only in `mediaType`.
  media: Object.values(data.media)
    .filter((media) => !media.retailerId && media.displayType !== 'AVATAR')
    .map(describeMedia)
    .map(({ displayType: _, ...media }) => media),
});

function oneMedia({ data, params }: Call): OperationReply<'getMedia'> {
  const media = data.media[params.mediaId ?? ''];
  if (!media) throw new Refusal('MEDIA_NOT_FOUND', { http: 404 });
  return { status: 0, media: describeMedia(media) };
}

/**
 * An unknown retailer is refused with 404, while an unknown section gives an empty list.
 */
function contents({ data, body }: Call): OperationReply<'getCMSContent'> {
  const wanted = record(body.json);
  if (!data.retailers[text(wanted.retailerId)]) throw new Refusal('RETAILER_NOT_FOUND', { http: 404 });
  // A single picture or category becomes a list of one, or an empty list if there is none.
  // `externalURL` is left out entirely when it is empty.
  return {
    status: 0,
    data: Object.values(data.contents)
      .filter((content) => content.sectionKey === text(wanted.sectionKey))
      .map((content) => ({
        id: content.id,
        title: content.title,
        summary: content.summary,
        priority: content.priority,
        media: content.mediaUrl ? [{ mediaURL: content.mediaUrl }] : [],
        categories: content.category ? [{ ...content.category, title: content.category.name }] : [],
        ...(content.externalUrl ? { externalURL: content.externalUrl } : {}),
      })),
  };
}

/** The member's own value in a ranking. */
function ownAmount(data: PlatformData, chart: Chart, accountId: string, call: MemberCall): number {
  const account = accountOf(call.member, accountId);
  if (chart.rankType === 'TRANSACTIONS_COUNT') return account.purchaseCount;
  const balance = account.balances[chart.currencyId];
  // The brackets make `?? 0` cover both cases, so a member without a balance in this currency
  // counts as 0.
  return (chart.rankType === 'ACCUMULATED_REWARDS' ? balance?.earned : balance?.redeemable) ?? 0;
}

/** In a finished period, the member had this share of the present value. */
const PAST_SHARE = 0.6;

/**
 * Builds one entry per period. For example, with a present value of 251 the member has
 * floor(150.6) = 150 in a finished period. Among others with 200 and 100, the member takes
 * position 2 of 3.
 */
function describeChart(call: MemberCall, chart: Chart, accountId: string, positions: number): RankingChart[] {
  const { data, member } = call;
  const currency = data.currencies[chart.currencyId];
  const present = ownAmount(data, chart, accountId, call);
  return chart.periods.map((period) => {
    const own = period.current ? present : Math.floor(present * PAST_SHARE);
    // A member with 0 gets no row. That includes a present value of 1 in a finished period, which
    // rounds down to 0. The member's row is added last and the sort is stable, so on a tie the
    // member comes after the others. Equal amounts still get different positions.
    const rows = [
      ...period.others.map((other) => ({ customerName: other.name, rewardAmount: other.amount, own: false })),
      ...(own > 0 ? [{ customerName: member.name || '会員', rewardAmount: own, own: true }] : []),
    ]
      .sort((a, b) => b.rewardAmount - a.rewardAmount)
      .map((row, index): RankedAccount => ({ ...row, position: index + 1 }));
    // `totalPositions` and `referenceAccount` use all rows, and only `accounts` is cut to
    // `positions`. The member's place is therefore known even when it is not in the list. Position
    // 0 means that the member is not ranked.
    return {
      id: chart.id,
      name: chart.name,
      current: period.current,
      rankType: chart.rankType,
      totalPositions: rows.length,
      fromDate: period.fromDate,
      toDate: period.toDate,
      referenceAccount: rows.find((row) => row.own) ?? {
        customerName: member.name,
        position: 0,
        rewardAmount: 0,
        own: true,
      },
      accounts: rows.slice(0, positions),
      rewardCurrency:
        chart.rankType === 'TRANSACTIONS_COUNT'
          ? { unitShort: '回', unitLong: '回' }
          : { unitShort: currency?.unitShort, unitLong: currency?.unitLong },
    };
  });
}

/**
 * No `rankTypes`, or an empty list, means all charts. The order is that of the data, not of the
 * request.
 */
const wantedCharts = (data: PlatformData, body: unknown): Chart[] => {
  const types = list(record(body).rankTypes).map(text);
  return data.charts.filter((chart) => types.length === 0 || types.includes(chart.rankType));
};

function ranking(call: MemberCall): OperationReply<'getTopRanking'> {
  const wanted = record(call.body.json);
  // A missing number is NaN, which is falsy like 0, so both become 1 and only the leader is
  // listed.
  const positions = number(wanted.maxPositions) || 1;
  // `flatMap` is needed because each chart gives a list: two charts with two periods each make
  // four entries.
  return {
    status: 0,
    data: wantedCharts(call.data, wanted).flatMap((chart) =>
      describeChart(call, chart, text(wanted.accountId), positions),
    ),
  };
}

/**
 * One entry per chart, whereas `ranking` has one per period.
 */
const rankingSchedule = ({ data, body }: Call): OperationReply<'getScheduleRanking'> => ({
  status: 0,
  data: wantedCharts(data, body.json).map((chart) => ({
    id: chart.id,
    name: chart.name,
    scheduleTime: chart.scheduleTime,
    rankType: chart.rankType,
    rewardCurrency: {
      unitShort: data.currencies[chart.currencyId]?.unitShort,
      unitLong: data.currencies[chart.currencyId]?.unitLong,
    },
  })),
});

/**
 * Made for spreading into an object: without a photo, as in an empty folder, the `thumbnail` key
 * is absent.
 */
const thumbnail = (photo: string | undefined) => (photo ? { thumbnail: { thumbnailURL: photo } } : {});

/**
 * An account without galleries gets an empty list.
 */
const folders = ({ data, params }: Call): OperationReply<'getAccountFolders'> => ({
  status: 0,
  data: (data.galleries[params.accountId ?? ''] ?? []).map(({ id, title, description, photos }) => ({
    id,
    title,
    description,
    ...thumbnail(photos[0]),
  })),
});

/**
 * Without a `folderId`, all folders of the account are returned. The filter expects the plain id
 * that `folders` returns, not the `gallery-` id in this reply.
 */
function gallery({ data, params, body }: Call): OperationReply<'getAccountGallery'> {
  const folderId = text(record(body.json).folderId);
  return {
    status: 0,
    data: (data.galleries[params.accountId ?? ''] ?? [])
      .filter((folder) => !folderId || folder.id === folderId)
      .map((folder): Gallery => ({
        id: `gallery-${folder.id}`,
        media: folder.photos.map((mediaURL) => ({ mediaURL })),
        ...thumbnail(folder.photos[0]),
      })),
  };
}

/**
 * The ranking is a `member` route because it reads `call.member`. The other handlers take a plain
 * `Call` and are `open`.
 */
export const contentRoutes: Route[] = [
  { method: 'POST', path: '/api/retailers/:retailerId/media', open: retailerMedia },
  { method: 'GET', path: '/api/platforms/:platformCode/theme', open: theme },
  { method: 'GET', path: '/api/media/:mediaId', open: oneMedia },
  { method: 'POST', path: '/api/cms/contents/search', open: contents },
  { method: 'POST', path: '/api/topCharts/ranking', member: ranking },
  { method: 'POST', path: '/api/topCharts/search', open: rankingSchedule },
  { method: 'POST', path: '/api/accounts/:accountId/media/folders', open: folders },
  { method: 'POST', path: '/api/accounts/:accountId/media/gallery', open: gallery },
];

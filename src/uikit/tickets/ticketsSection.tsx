/*
 * Shows coupon tickets in the gallery, one state for each combination of shape, content and size.
 * Section collects the states as named elements and wraps each one in a labelled State, on a grey
 * box as wide as the ticket. The small components above it supply the contents, and Growing is the
 * one that keeps state of its own, so that a ticket can be watched while its content changes.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { PressArea } from '#/uikit/buttons/PressArea';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { AppText } from '#/uikit/text/AppText';

import { CouponImageMaskView } from './CouponImageMaskView';
import { CouponShape } from './CouponShape';

/** Width of a phone without the margins of this page. */
const ticketWidth = () => Math.min(390, R.Dimens.MAX_WIDTH - 40);
/**
 * The address has to be encoded, because a bare # in the colours would start a URL fragment and
 * cut the drawing off. The drawing measures 210 by 280, exactly twice the 105 by 140 of the view
 * in WithPicture, so the proportions agree.
 */
const picture = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="210" height="280"><rect width="210" height="280" fill="#C8553D"/><circle cx="105" cy="140" r="70" fill="#F2D0A4"/></svg>',
)}`;
const longTitle =
  '【会員様限定】お誕生月にご利用いただける、季節のデザートとドリンクバーのセット無料クーポン（平日限定）';

/**
 * The scale multiplies both font sizes: 1.5 turns 16 and 12 into 24 and 18. The padding and the
 * gap stay as they are.
 */
function Words({ title = '餃子一人前 無料', scale = 1 }: { title?: string; scale?: number }) {
  const color = R.Colors.light_black;
  return (
    <View style={{ padding: 12, gap: 4 }}>
      <AppText style={{ color, fontFamily: R.Fonts.bold, fontSize: 16 * scale }} text={title} />
      <AppText style={{ color, fontSize: 12 * scale }} text="有効期限 2027年3月31日" />
    </View>
  );
}

function Redeem({ disabled }: { disabled?: boolean }) {
  const backgroundColor = disabled ? '#767676' : R.Colors.primary;
  return (
    <ColoredButton title="クーポンを使う" titleColor="white" backgroundColor={backgroundColor} disabled={disabled} />
  );
}

/** A vertical ticket with a picture that ends on the perforation. */
function WithPicture({ address }: { address: string }) {
  const width = ticketWidth();
  // The ticket and its picture get the same width and the same hole sizes, because holePlaces
  // derives the positions from exactly these values. For a width of 390 it gives 95 holes, from 7
  // to 383 in steps of 4. If one side had other values, the two rows would not meet.
  const holes = { cutCircleBorderRadius: 4, markCircleRadius: 1, dash: 2 };
  return (
    <CouponShape vertical width={width} height={188} cutEdgeWidth={40} {...holes}>
      <View style={{ flexDirection: 'row' }}>
        <CouponImageMaskView width={105} height={140} parrentWidth={width} picture={address} {...holes} />
        <View style={{ flex: 1 }}>
          <Words />
        </View>
      </View>
    </CouponShape>
  );
}

function Growing() {
  // Each press adds one more Words at the end, so the index is a stable key for the rows that are
  // already there.
  const [lines, setLines] = useState(1);
  return (
    <CouponShape
      scalable
      vertical
      shadow
      width={ticketWidth()}
      height={60}
      redeemComponent={
        <PressArea onPress={() => setLines(lines + 1)} style={{ minHeight: 44, justifyContent: 'center' }}>
          <AppText style={{ color: R.Colors.light_black }} text="一行増やす" />
        </PressArea>
      }
    >
      {Array.from({ length: lines }, (_, line) => (
        <Words key={line} />
      ))}
    </CouponShape>
  );
}

function Section() {
  // Read while rendering, since R.Dimens is looked up on each call. Tickets and their grey boxes
  // share this one value.
  const width = ticketWidth();
  // For tickets that are vertical as well as scalable. The scalable ticket with its stub on the
  // right sets its props by itself, as spreading this would turn it.
  const scalable = { scalable: true, vertical: true, width } as const;
  // The name is both the label and the React key, so it must be unique. Entries keep the order
  // written here, except that a name made of digits alone would move to the front.
  const states: { [name: string]: ReactNode } = {
    'stub on the right': (
      <CouponShape width={width}>
        <Words />
      </CouponShape>
    ),
    'without a stub': (
      <CouponShape width={width} showCutEdge={false}>
        <Words />
      </CouponShape>
    ),
    flat: (
      <CouponShape width={width} flatShape>
        <Words />
      </CouponShape>
    ),
    'with a picture': <WithPicture address={picture} />,
    'broken picture': <WithPicture address="data:image/png;base64,AAAA" />,
    'shape of a picture': (
      <CouponImageMaskView
        width={120}
        height={60}
        parrentWidth={width}
        cutCircleBorderRadius={8}
        markCircleRadius={4}
        dash={4}
      />
    ),
    'empty, as large as its content': <CouponShape {...scalable} />,
    'with a button': (
      <CouponShape {...scalable} shadow cutEdgeWidth={60} markCircleRadius={4} dash={8} redeemComponent={<Redeem />}>
        <Words />
      </CouponShape>
    ),
    'disabled button': (
      <CouponShape {...scalable} shadow cutEdgeWidth={60} redeemComponent={<Redeem disabled />}>
        <Words />
      </CouponShape>
    ),
    'longest text': (
      <CouponShape {...scalable} shadow height={60}>
        <Words title={longTitle} />
      </CouponShape>
    ),
    'longest text, large': (
      <CouponShape {...scalable} shadow height={60}>
        <Words title={longTitle} scale={1.5} />
      </CouponShape>
    ),
    'growing content': <Growing />,
    'as large as its content, without a stub': (
      <CouponShape {...scalable} showCutEdge={false} shadow height={80}>
        <Words />
      </CouponShape>
    ),
    'as large as its content, without holes': (
      <CouponShape {...scalable} flatShape height={80}>
        <Words />
      </CouponShape>
    ),
    'as large as its content, stub on the right': (
      <CouponShape scalable width={width} height={100}>
        <Words title="餃子一人前無料 餃子一人前無料 餃子一人前無料" />
      </CouponShape>
    ),
  };
  return Object.entries(states).map(([name, ticket]) => (
    <State key={name} name={name}>
      <View style={{ width, backgroundColor: R.Colors.light_grey }}>{ticket}</View>
    </State>
  ));
}

export const ticketsSection: GallerySection = { name: 'Tickets', Section };

/*
 * Shows the edition rows and the attachment cards in the gallery with fixed sample data. The rows
 * keep a real choice in local state, while the cards get a remove handler that does nothing.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import type { EditionEntry } from './configuration/configuration';
import { EditionRow } from './configuration/EditionRow';
import { AttachmentCard } from './report/AttachmentCard';

const nothing = () => undefined;

function Editions() {
  // The second entry has a long name and no logo, so the row is also seen without its picture and
  // with little room.
  const editions: EditionEntry[] = [
    { name: 'Pelorin', version: '2.4', resources: { Images: { ic_logo: R.Images.ic_logo } } },
    { name: 'A very long name of an edition', version: '1.0', resources: {} },
  ];
  const [chosen, setChosen] = useState('Pelorin');
  return editions.map((edition) => (
    <EditionRow
      key={edition.name}
      edition={edition}
      isChosen={edition.name === chosen}
      onChoose={({ name }) => setChosen(name)}
    />
  ));
}

export const developerGallery: GallerySection[] = [
  {
    name: 'Developer tools',
    // The second card gets a video address that cannot be drawn as a picture, to bring up the
    // card's fallback with the file name.
    Section: () => (
      <>
        <State name="editions" wide>
          <Editions />
        </State>
        <State name="attachments">
          <View style={{ flexDirection: 'row' }}>
            <AttachmentCard uri="/_media/dish-tan.jpg" fileName="dish.jpg" onRemove={nothing} />
            <AttachmentCard uri="data:video/mp4;base64,none" fileName="how-it-fails.mp4" onRemove={nothing} />
          </View>
        </State>
      </>
    ),
  },
];

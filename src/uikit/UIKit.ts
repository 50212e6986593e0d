import { Picture } from '#/platform/picture';

import { Actived } from './Actived';
import { AnimatedCircularProgress } from './AnimatedCircularProgress';
import { AnimatedPinView } from './AnimatedPinView';
import { AnimationText } from './AnimationText';
import { AppbarHeader } from './AppbarHeader';
import { AppButton } from './AppButton';
import { AppIcons } from './AppIcons';
import { AppInput } from './AppInput';
import { AppText } from './AppText';
import { Arrow } from './Arrow';
import { Badge } from './Badge';
import { CardView } from './CardView';
import { Carousel } from './Carousel';
import { CircularProgress } from './CircularProgress';
import { ColoredButton } from './ColoredButton';
import { DateTimePickerView } from './DateTimePickerView';
import { EmailTextInput } from './EmailTextInput';
import { EmptyView } from './EmptyView';
import { FieldView } from './FieldView';
import { FloatingTextInput } from './FloatingTextInput';
import { FocusAwareStatusBar } from './FocusAwareStatusBar';
import { GenerateBarCodeView } from './GenerateBarCodeView';
import { GeneratePinView } from './GeneratePinView';
import { GroupButton } from './GroupButton';
import { HStack } from './HStack';
import { I18nText } from './I18nText';
import { Icon } from './Icon';
import { IconTextRow } from './IconTextRow';
import { LogoHolder } from './LogoHolder';
import { MenuButton } from './MenuButton';
import { MessageItemView } from './MessageItemView';
import { MessageSectionView } from './MessageSectionView';
import { NinjaView } from './NinjaView';
import { OptionListPickerView } from './OptionListPickerView';
import { OptionPicker } from './OptionPicker';
import { Panel } from './Panel';
import { ParagraphText } from './ParagraphText';
import { PasswordTextInput } from './PasswordTextInput';
import { PerfView } from './PerfView';
import { PointHistoryItemView } from './PointHistoryItemView';
import { PointHistoryPopover } from './PointHistoryPopover';
import { PointNumberWrapper } from './PointNumberWrapper';
import { PointTextFullRank } from './PointTextFullRank';
import { PointUnitText } from './PointUnitText';
import { Popover } from './Popover';
import { Popup } from './Popup';
import { ProfilePanel } from './ProfilePanel';
import { RequiredApiLoadingView } from './RequiredApiLoadingView';
import { RequireLoginView } from './RequireLoginView';
import { Ribbon } from './Ribbon';
import { ScalableImage } from './ScalableImage';
import { ScalableView } from './ScalableView';
import { SearchButton } from './SearchButton';
import { SearchView } from './SearchView';
import { Segment } from './Segment';
import { SelectionField } from './SelectionField';
import { SocialButton } from './SocialButton';
import { StoreHeader } from './StoreHeader';
import { SwipeRow } from './SwipeRow';
import { TextSuffix } from './TextSuffix';
import { Toast } from './Toast';
import { TopView } from './TopView';
import { TouchableDetector } from './TouchableDetector';
import { WebViewAutosize } from './WebViewAutosize';

/** The shared controls under their names, for editions. The app itself imports each from its own file. */
export const UIKit = {
  /** Keeps loaded pictures on the phone, and shows another one meanwhile. */
  CacheableImage: Picture,
  Actived,
  AnimatedCircularProgress,
  AnimatedPinView,
  AnimationText,
  AppbarHeader,
  AppButton,
  AppIcons,
  AppInput,
  AppText,
  Arrow,
  Badge,
  CardView,
  Carousel,
  CircularProgress,
  ColoredButton,
  DateTimePickerView,
  EmailTextInput,
  EmptyView,
  FieldView,
  FloatingTextInput,
  FocusAwareStatusBar,
  GenerateBarCodeView,
  GeneratePinView,
  GroupButton,
  HStack,
  I18nText,
  Icon,
  IconTextRow,
  LogoHolder,
  MenuButton,
  MessageItemView,
  MessageSectionView,
  NinjaView,
  OptionListPickerView,
  OptionPicker,
  Panel,
  ParagraphText,
  PasswordTextInput,
  PerfView,
  PointHistoryItemView,
  PointHistoryPopover,
  PointNumberWrapper,
  PointTextFullRank,
  PointUnitText,
  Popover,
  Popup,
  ProfilePanel,
  RequiredApiLoadingView,
  RequireLoginView,
  Ribbon,
  ScalableImage,
  ScalableView,
  SearchButton,
  SearchView,
  Segment,
  SelectionField,
  SocialButton,
  StoreHeader,
  SwipeRow,
  TextSuffix,
  Toast,
  TopView,
  TouchableDetector,
  WebViewAutosize,
};

import { Picture } from '#/platform/picture';

import { AppButton } from './buttons/AppButton';
import { ColoredButton } from './buttons/ColoredButton';
import { FloatingPinButton } from './buttons/FloatingPinButton';
import { GradientButton } from './buttons/GradientButton';
import { GroupButton } from './buttons/GroupButton';
import { MenuButton } from './buttons/MenuButton';
import { SocialButton } from './buttons/SocialButton';
import { ThreeDButton } from './buttons/ThreeDButton';
import { TouchableDetector } from './buttons/TouchableDetector';
import { Pagination } from './carousel/Pagination';
import { PaginationItem } from './carousel/PaginationItem';
import { ReanimatedCarousel } from './carousel/ReanimatedCarousel';
import { AnimatedPinView } from './codes/AnimatedPinView';
import { GenerateBarCodeView } from './codes/GenerateBarCodeView';
import { GeneratePinView } from './codes/GeneratePinView';
import { ContractItemView } from './contracts/ContractItemView';
import { AppInput } from './fields/AppInput';
import { AvoidingNumberKeyPadView } from './fields/AvoidingNumberKeyPadView';
import { EmailTextInput } from './fields/EmailTextInput';
import { FieldView } from './fields/FieldView';
import { FloatingTextInput } from './fields/FloatingTextInput';
import { NumberInputText } from './fields/NumberInputText';
import { PasswordTextInput } from './fields/PasswordTextInput';
import { RadioButton } from './fields/RadioButton';
import { RadioGroup } from './fields/RadioGroup';
import { SelectionField } from './fields/SelectionField';
import { Actived } from './layout/Actived';
import { AddressPanel } from './layout/AddressPanel';
import { Arrow } from './layout/Arrow';
import { Badge } from './layout/Badge';
import { BorderPanel } from './layout/BorderPanel';
import { CardView } from './layout/CardView';
import { CustomHeaderWebView } from './layout/CustomHeaderWebView';
import { HStack } from './layout/HStack';
import { IconTextRow } from './layout/IconTextRow';
import { Line } from './layout/Line';
import { LinearGradient } from './layout/LinearGradient';
import { LogoHolder } from './layout/LogoHolder';
import { Panel } from './layout/Panel';
import { PerfView } from './layout/PerfView';
import { ProfilePanel } from './layout/ProfilePanel';
import { Ribbon } from './layout/Ribbon';
import { ScalableImage } from './layout/ScalableImage';
import { ScalableView } from './layout/ScalableView';
import { Shadow } from './layout/Shadow';
import { WebViewAutosize } from './layout/WebViewAutosize';
import { LongList } from './lists/LongList';
import { MessageItemView } from './lists/MessageItemView';
import { MessageSectionView } from './lists/MessageSectionView';
import { SwipeRow } from './lists/SwipeRow';
import { SearchMapMarker } from './map/SearchMapMarker';
import { StoreMapItem } from './map/StoreMapItem';
import { RotateView } from './motion/RotateView';
import { AppbarHeader } from './page/AppbarHeader';
import { EmptyView } from './page/EmptyView';
import { FailedView } from './page/FailedView';
import { FocusAwareStatusBar } from './page/FocusAwareStatusBar';
import { RequiredApiLoadingView } from './page/RequiredApiLoadingView';
import { RequireLoginView } from './page/RequireLoginView';
import { StoreHeader } from './page/StoreHeader';
import { TopView } from './page/TopView';
import { DateTimePickerView } from './pickers/DateTimePickerView';
import { OptionListPickerView } from './pickers/OptionListPickerView';
import { OptionPicker } from './pickers/OptionPicker';
import { Avatar } from './pictures/Avatar';
import { AvatarView } from './pictures/AvatarView';
import { CameraControlBar } from './pictures/CameraControlBar';
import { ImageCapInset } from './pictures/ImageCapInset';
import { ImagePanZoom } from './pictures/ImagePanZoom';
import { ImagesGallery } from './pictures/ImagesGallery';
import { PointHistoryItemView } from './points/PointHistoryItemView';
import { PointHistoryPopover } from './points/PointHistoryPopover';
import { PointNumberWrapper } from './points/PointNumberWrapper';
import { PointTextFullRank } from './points/PointTextFullRank';
import { PointUnitText } from './points/PointUnitText';
import { NinjaView } from './popups/NinjaView';
import { Popover } from './popups/Popover';
import { Popup } from './popups/Popup';
import { Toast } from './popups/Toast';
import { AnimatedCircularProgress } from './progress/AnimatedCircularProgress';
import { CircularProgress } from './progress/CircularProgress';
import { CountDownView } from './progress/CountDownView';
import { ProgressBar } from './progress/ProgressBar';
import { RefreshableView } from './refresh/RefreshableView';
import { SimpleRefreshControl } from './refresh/SimpleRefreshControl';
import { SearchBar } from './search/SearchBar';
import { SearchButton } from './search/SearchButton';
import { SearchView } from './search/SearchView';
import { ScrollSegment } from './segments/ScrollSegment';
import { Segment } from './segments/Segment';
import { SegmentRetailer } from './segments/SegmentRetailer';
import { StampsView } from './stamps/StampsView';
import { StoreRow } from './stores/StoreRow';
import { AnimationText } from './text/AnimationText';
import { AppIcons } from './text/AppIcons';
import { AppText } from './text/AppText';
import { I18nText } from './text/I18nText';
import { Icon } from './text/Icon';
import { ParagraphText } from './text/ParagraphText';
import { TextSuffix } from './text/TextSuffix';
import { CouponImageMaskView } from './tickets/CouponImageMaskView';
import { CouponShape } from './tickets/CouponShape';

/** The shared controls by name, for editions. The app itself imports each control from its own file. */
export const UIKit = {
  /** Caches pictures on the phone, and shows a placeholder until they have loaded. */
  CacheableImage: Picture,
  /** Another name for `ReanimatedCarousel`. */
  Carousel: ReanimatedCarousel,
  Actived,
  AddressPanel,
  AnimatedCircularProgress,
  AnimatedPinView,
  AnimationText,
  AppbarHeader,
  AppButton,
  AppIcons,
  AppInput,
  AppText,
  Arrow,
  Avatar,
  AvatarView,
  AvoidingNumberKeyPadView,
  Badge,
  BorderPanel,
  CameraControlBar,
  CardView,
  CircularProgress,
  ColoredButton,
  ContractItemView,
  CountDownView,
  CouponImageMaskView,
  CouponShape,
  CustomHeaderWebView,
  DateTimePickerView,
  EmailTextInput,
  EmptyView,
  FailedView,
  FieldView,
  FloatingPinButton,
  FloatingTextInput,
  FocusAwareStatusBar,
  GenerateBarCodeView,
  GeneratePinView,
  GradientButton,
  GroupButton,
  HStack,
  I18nText,
  Icon,
  IconTextRow,
  ImageCapInset,
  ImagePanZoom,
  ImagesGallery,
  Line,
  LinearGradient,
  LogoHolder,
  LongList,
  MenuButton,
  MessageItemView,
  MessageSectionView,
  NinjaView,
  NumberInputText,
  OptionListPickerView,
  OptionPicker,
  Pagination,
  PaginationItem,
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
  ProgressBar,
  RadioButton,
  RadioGroup,
  ReanimatedCarousel,
  RefreshableView,
  RequiredApiLoadingView,
  RequireLoginView,
  Ribbon,
  RotateView,
  ScalableImage,
  ScalableView,
  ScrollSegment,
  SearchBar,
  SearchButton,
  SearchMapMarker,
  SearchView,
  Segment,
  SegmentRetailer,
  SelectionField,
  Shadow,
  SimpleRefreshControl,
  SocialButton,
  StampsView,
  StoreHeader,
  StoreMapItem,
  StoreRow,
  SwipeRow,
  TextSuffix,
  ThreeDButton,
  Toast,
  TopView,
  TouchableDetector,
  WebViewAutosize,
};

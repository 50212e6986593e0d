// Navigators need this library. It is large, so it only loads after the splash is visible.
import 'react-native-gesture-handler';

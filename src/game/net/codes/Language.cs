namespace Glimmerix.Net;

/// <summary>The game's languages, as stored on the device and sent to the server.</summary>
public enum Language { koKR = 0, enUS = 1, esES = 2, ptPT = 3, arAR = 4, idID = 6, zhCN = 7, zhTW = 8, jpJP = 9, thTH = 10 }

/// <summary>The part of a stock popup that a text is for.</summary>
public enum LocaleType { Icon, Title, Button, Message }

namespace Glimmerix.Net;

/// <summary>How the game server knows a player: by the device, or by a membership.</summary>
public enum AuthProvider { GUEST, MEMBERSHIP }

/// <summary>The store that a build is sold in.</summary>
public enum Channel { ORVEL3D, IOS, ANDROID, COMMON }

/// <summary>The step of the first tutorial that the player is to do next.</summary>
public enum TutorialStep { NONE = -1, AUTOSYNC_PLAY, PROFILE_SETTING }

public enum SPECIAL_USER_TYPE { NORMAL, SPECIAL_USER1, SPECIAL_USER2 }

/// <summary>The services that a player can sign in with.</summary>
public enum SNSPlatformType { NONE = -1, GOOGLE, FACEBOOK, APPLE, QUORVA_ACCOUNT }

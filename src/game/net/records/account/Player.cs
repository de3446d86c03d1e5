using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>The signed-in player with wallet and settings, as the login reports them.</summary>
public sealed class Player : User
{
    [JsonPropertyName("device")] public Channel channel { get; set; }
    public Language language { get; set; }
    public TutorialStep tutorialStep { get; set; }
    public int cardInvenExpandCount { get; set; }
    public int maxCardInvenCount { get; set; }
    public int diamond { get; set; }
    public int freeDiamond { get; set; }
    public int rhythmPoint { get; set; }
    public int freeRhythmPoint { get; set; }
    public int headphone { get; set; }
    public int freeHeadphone { get; set; }
    public int nicknameChanger { get; set; }
    public long lastHeadphoneCharge { get; set; }
    public int quorvaCoin { get; set; }
    public int freeQuorvaCoin { get; set; }
    public int themeChanger { get; set; }
    public int? myLobbyBg { get; set; }
    public long lastLogin { get; set; }
    public short? artistPack { get; set; }
    public List<int>? equipedLobbyBgList { get; set; }

    /// <summary>The other accounts with which this player can sign in. Null if the server doesn't say.</summary>
    public List<SNSPlatformType>? links { get; set; }

    /// <summary>The code of the music battle reward that the player can still claim.</summary>
    public int? musicBattleCode { get; set; }
}

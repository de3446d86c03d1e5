using Glimmerix.Accounts;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.App.VoiceControl;

namespace Glimmerix.Pass;

/// <summary>The buttons that can show an autograph: ready in the lobby, start, and back to the songs after the result.</summary>
public enum AutographButton { Ready, Start, SelectMusic }

public static partial class ArtistPackDataControl
{
    /// <summary>One pack: a member's voice lines for moments of the game, and autographs for three buttons.</summary>
    public sealed class Data
    {
        enum Order { First, InTurn, AtRandom }

        /// <summary>For each moment: the suffix in the names of its files, and where a row has the URLs of its lines.</summary>
        static readonly OrderedDictionary<VoiceType, (string Suffix, Func<ArtistPackData, string[]?> Urls)> situations = new()
        {
            [VoiceType.Lobby_Ready] = ("_r", static row => row.voiceReady),
            [VoiceType.SelectMusic_Start] = ("_s", static row => row.voiceStart),
            [VoiceType.InGame_Ready] = ("_i", static row => row.voiceIngame),
            [VoiceType.InGame_Rave_Miss] = ("_m", static row => row.voiceMiss),
            [VoiceType.InGame_Rave_Entry] = ("_u", static row => row.voiceUltrarave),
            [VoiceType.Result_Clear] = ("_c", static row => row.voiceClear),
            [VoiceType.Game_Over] = ("_o", static row => row.voiceGameover),
            [VoiceType.Game_Exit] = ("_e", static row => row.voiceExit),
            [VoiceType.Card_Upgrade] = ("_g", static row => row.voiceUpgrade),
            [VoiceType.Store_Open] = ("_h", static row => row.voiceShop),
            [VoiceType.Challenge_Success] = ("_l", static row => row.voiceChallClear),
            [VoiceType.Challenge_Fail] = ("_lf", static row => row.voiceChallFailed),
            [VoiceType.Challenge_Game_Over] = ("_lo", static row => row.voiceChallGameover),
            [VoiceType.Game_Retry] = ("_t", static row => row.voiceRetry),
            [VoiceType.Challenge_Retry] = ("_lt", static row => row.voiceChallRetry),
            [VoiceType.Attendance] = ("_a", static row => row.voiceAttendance),
            [VoiceType.Card_PowerUp] = ("_p", static row => row.voicePowerUp),
            [VoiceType.TierUp] = ("_ti", static row => row.voiceTierUp),
            [VoiceType.WeeklyMissionClear] = ("_mc", static row => row.voiceMissionClear),
            [VoiceType.InSelectMusicScene] =
                ("_ms", static row => string.IsNullOrEmpty(row.voiceMusicSelect) ? null : WireJson.Parse<string[]>(row.voiceMusicSelect)),
        };

        readonly Dictionary<VoiceType, List<WWWFile.DownloadPath>> voices = [];
        readonly Dictionary<VoiceType, int> nextPlayIndexes = new(situations.Count);

        /// <summary>Only queues the previews, which everybody gets. The other files are downloaded with the pack.</summary>
        internal Data(ArtistPackData model)
        {
            this.model = model;
            VoiceResourcePrePathList = Sounds(model.voicePreview, AssetPathControl.PATH_FOLDER_SOUND_PREVOICE, "_");
            VoiceResourcePrePathList.ForEach(AssetControl.AddDownloadPath);
        }

        public ArtistPackData model { get; }
        public bool Purchased { get; internal set; }

        public short Code => model.code;
        public int Artist => model.artist;
        public bool VoiceUse => model.voiceUse;
        public bool SignatureUse => model.signatureUse;

        /// <summary>The samples that the store plays.</summary>
        public List<WWWFile.DownloadPath> VoiceResourcePrePathList { get; }
        public List<WWWFile.DownloadPath> VoiceResourcePathList => field ??= [.. situations.Keys.SelectMany(GetVoiceList)];

        /// <summary>By <see cref="AutographButton"/>; null where the pack has no autograph.</summary>
        public List<WWWFile.DownloadPath?> ArtistSignaturePathList =>
            field ??= [Autograph(model.uiReadyBtn, "_rb"), Autograph(model.uiStartBtn, "_sb"), Autograph(model.uiMusicSelectBtn, "_mb")];

        /// <summary>All files that must be on the device before the pack is used.</summary>
        public List<WWWFile.DownloadPath> Files =>
            [.. SignatureUse ? ArtistSignaturePathList.OfType<WWWFile.DownloadPath>() : [], .. VoiceUse ? VoiceResourcePathList : []];

        public bool IsInstalledSign => !SignatureUse || AreInstalled(ArtistSignaturePathList);
        public bool IsInstalledVoice => !VoiceUse || AreInstalled(VoiceResourcePathList);
        public bool IsInstalledAll => IsInstalledSign && IsInstalledVoice;

        /// <summary>The autograph for a button; null unless the pack is owned and in use.</summary>
        public WWWFile.DownloadPath? AutographOn(AutographButton button) =>
            SignatureUse && Purchased && Code == UserControl.ArtistPackCode ? ArtistSignaturePathList[(int)button] : null;

        public List<WWWFile.DownloadPath> GetVoiceList(VoiceType type)
        {
            if (!situations.TryGetValue(type, out (string Suffix, Func<ArtistPackData, string[]?> Urls) situation))
                return [];

            return voices.GetValueOrDefault(type)
                ?? (voices[type] = Sounds(situation.Urls(model), AssetPathControl.PATH_FOLDER_SOUND_VOICE, situation.Suffix));
        }

        /// <summary>The index of the line to play now. If the pack plays its lines in turn, each call moves on to the next.</summary>
        public int GetCurrentPlayVoiceResourceCode(VoiceType type)
        {
            int count = GetVoiceList(type).Count;
            switch ((Order)model.playType)
            {
                case Order.AtRandom when count > 1:
                    return SystemExtension.RandomRange(0, count);
                case Order.InTurn when count > 1:
                    int due = nextPlayIndexes.GetValueOrDefault(type);
                    nextPlayIndexes[type] = (due + 1) % count;
                    return due;
                default:
                    return 0;
            }
        }

        List<WWWFile.DownloadPath> Sounds(string[]? urls, string folder, string suffix) =>
            [.. (urls ?? []).Select((url, place) => AssetPathControl.ToSoundPath(url, folder, $"{Code}", suffix + place))];

        WWWFile.DownloadPath? Autograph(string? url, string suffix) =>
            string.IsNullOrEmpty(url)
                ? null : AssetPathControl.ToImagePath(url, AssetPathControl.PATH_FOLDER_IMAGE_SIGNATURE, $"{Code}", suffix);

        static bool AreInstalled(IEnumerable<WWWFile.DownloadPath?> paths) =>
            paths.All(static path => path == null || WWWFile.DownloadPathExists(path));
    }
}

using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Rewards;

public static partial class MissionControl
{
    /// <summary>One of the player's missions. The song or group that was drawn for it stays the same after updates.</summary>
    public sealed class Data(MissionInfo info, MissionDataControl.Data assetData, MissionDetailControl.Data detail)
    {
        readonly MissionConditions conditions = info.conditionScript is { } own ? new(own) : detail.Conditions;

        public MissionInfo info { get; internal set; } = info;
        public MissionDataControl.Data assetData { get; } = assetData;

        public MissionType Type => detail.Type;
        public MISSION_RESULT_TPYE Status => (MISSION_RESULT_TPYE)info.status;

        public string Description => Type switch
        {
            MissionType.ARTIST_CLEAR or MissionType.ARTIST_CLEAR_NONE_DIFFICULT =>
                LocaleText.Fill(assetData.Description, GroupControl.Find(conditions.Group)?.Name, Difficulty),
            MissionType.MUSIC_CLEAR or MissionType.MUSIC_CLEAR_NONE_DIFFICULT => DescribeSong(MusicControl.GetData(conditions.Music)),
            _ => LocaleText.Fill(assetData.Description, assetData.CompleteCount),
        };

        /// <summary>The link to the place where the mission is done. Empty if there is none.</summary>
        public string Link => Type switch
        {
            MissionType.ARTIST_CLEAR or MissionType.ARTIST_CLEAR_NONE_DIFFICULT =>
                LocaleText.Fill(assetData.UriString ?? "", conditions.Group, conditions.Difficult),
            MissionType.MUSIC_CLEAR or MissionType.MUSIC_CLEAR_NONE_DIFFICULT =>
                LocaleText.Fill(assetData.UriString ?? "", conditions.Music, conditions.Difficult),
            _ => assetData.UriString ?? "",
        };

        /// <summary>The code of the popup that explains a mission which has no such place.</summary>
        public int? Explanation => Type switch
        {
            MissionType.DAILY_MISSION_CLEAR => PopupCodes.MISSION_DAILY_CLEAR,
            MissionType.DAILY_MISSION_CLEAR_FOR_WEEKLY => PopupCodes.MISSION_WEEKLY_DAILY_CLEAR,
            MissionType.AD_WATCH => PopupCodes.MISSION_WEEKLY_AD,
            MissionType.WEEKLY_MISSION_CLEAR => PopupCodes.MISSION_WEEKLY_CLEAR,
            _ => null,
        };

        /// <summary>Plays a voice line of the artist pack in use when the weekly missions are finished.</summary>
        internal void Congratulate()
        {
            if (Type == MissionType.WEEKLY_MISSION_CLEAR && Status == MISSION_RESULT_TPYE.ActiveReward)
                VoiceControl.TryPlay(VoiceControl.VoiceType.WeeklyMissionClear);
        }

        string DescribeSong(MusicControl.Data? song) =>
            LocaleText.Fill(
                assetData.Description, song == null ? "" : GroupControl.Find(song.GroupCode)?.Name, song?.MusicName, Difficulty);

        string Difficulty => conditions.Difficult < 0 ? "" : Say(LocaleCodes.MISSION_DIFFICULT_EASY + conditions.Difficult);
    }
}

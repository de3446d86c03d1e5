/*
 * Opens the two song lists for links. What the link chooses is written to GameControl before the
 * scene opens, and the callback gets Ok through the scene's changing action.
 */
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Util;
using Preset = Glimmerix.Session.GameControl.URI_MUSIC_TYPE;

namespace Glimmerix.Platforms;

public static partial class UriExecuteControl
{
    static void OpenSelectMusicScene(string uri, Action<URI_RESULT>? callback)
    {
        Dictionary<string, string> values = UriQuery.ExtractKeyValues(uri);
        bool isSong = values.ContainsKey("music");
        // Cleared first, so that the choice of an earlier link doesn't stay.
        GameControl.UriMusicType = Preset.None;
        // A song goes before a group if the link has both. A code whose group is unexposed sets
        // nothing, while a song without data passes.
        if (int.TryParse(values.GetValueOrDefault(isSong ? "music" : "group"), out int code)
            && !((isSong ? MusicControl.GetData(code)?.GroupCode : code) is { } group && CardControl.IsUnExposeGroup(group)))
            (GameControl.UriMusicType, GameControl.UriCode) = (isSong ? Preset.Music : Preset.Group, code);
        // A missing or unknown difficulty keeps the one selected before.
        if (short.TryParse(values.GetValueOrDefault("difficult"), out short difficult) && difficult is >= 0 and <= (short)Difficult.HARD)
            GameControl.SelectedDifficult = (Difficult)difficult;

        LoadingIndicator.Active();
        // That mode belongs to the star list, so this list swaps it for Weekly and keeps the
        // others.
        if (GameControl.LeagueMode == GameControl.LEAGUE_TYPE.Glimmerix)
            GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
        BroadcastTunnel<string, object[]>.Notify(BroadcastKey.UserLeague);
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.SelectMusic, changing: () => callback?.Invoke(URI_RESULT.Ok));
    }

    static void OpenSelectMusicStarScene(Action<URI_RESULT>? callback)
    {
        LoadingIndicator.Active();
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Glimmerix;
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.SelectMusicStar, changing: () => callback?.Invoke(URI_RESULT.Ok));
    }
}

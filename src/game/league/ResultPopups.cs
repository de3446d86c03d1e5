/*
 * Defines the parameters of four popups: a new record, a change of leader card, a pair of ranking
 * rows, and headphones given out. Each has its own Params that hides the base's, so callers have
 * to name the popup along with it.
 */
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Storage;

namespace Glimmerix.League;

[Unbuilt]
public sealed class NewRecordPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? profilePath, albumPath;
        public string nickname = "", className = "", musicName = "", score = "";
        public short specialUserCode;
        public int trophyIndex;
        public bool isWorldRecord;
    }
}

[Unbuilt]
public sealed class LeagueLeaderCardPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? profilePath;
        public string nickname = "";
        public short specialUserCode;
        public int score;
        /// <summary>
        /// Either card may be null.
        /// </summary>
        public CardSmallView.Params? prevCardParams, nextCardParams;
    }
}

[Unbuilt]
public sealed class LeagueRankingReversalPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public RankingItem.Params? highItemParams, lowItemParams;
    }
}

[Unbuilt]
public sealed class GiveHeadphonePopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public int promote, degrade, headphone;
        public string scrollHeader = "";
        /// <summary>
        /// Starts empty rather than null, so it can be walked without a check.
        /// </summary>
        public RankingItem.Params[] itemParams = [];
    }
}

using Glimmerix.Cards;
using Glimmerix.LiveThemes;
using Glimmerix.Music;
using Glimmerix.Storage;
using static Glimmerix.Play.IngameView;

namespace Glimmerix.Play;

/// <summary>A member as the play shows it: the card, and its three pictures. Each can be missing.</summary>
public sealed record PlayMember(
    IngameCard? Card, WWWFile.DownloadPath? Picture, WWWFile.DownloadPath? Frame = null, WWWFile.DownloadPath? Signature = null)
{
    /// <summary>Lists the visible members of a group. There is always at least one, even if that has no card.</summary>
    /// <param name="hasLiveThemes">Whether the picture of a live-theme card can replace that of the member's card.</param>
    public static PlayMember[] Of(GroupControl.Data? group, InventoryControl.GroupItem? deck, bool hasLiveThemes)
    {
        PlayMember[] members =
        [
            .. (group?.ArtistList ?? []).Index().Where(static place => place.Item?.IsUnExpose != true).Select(place => Of(
                place.Item, deck?.CardItemList.ElementAtOrDefault(place.Index),
                hasLiveThemes ? deck?.GetLiveThemeCard(place.Index)?.LiveThemeCard : null, deck?.ThemeCode ?? -1)),
        ];
        return members.Length > 0 ? members : [new PlayMember(Card: null, Picture: null)];
    }

    static PlayMember Of(ArtistControl.Data? artist, InventoryControl.CardItem? item, LiveThemeCardDataControl.Data? live, int deckTheme)
    {
        IngameCard? card = live is null ? null : new IngameCard { cardType = CardType.LiveTheme, isSignature = live.IsLiveThemeSign };
        if (item != null)
        {
            // A member for whom the deck's theme has no card counts for that theme with any card.
            List<int> issued = item.Card.Artist?.IssueThemeCode ?? [];
            card = (card ?? new IngameCard { cardType = CardType.Card }) with
            {
                Grade = (int)item.Grade,
                Level = item.Level,
                Score = item.Score,
                Energy = item.Energy,
                IsRaveBonusEffect = (issued.Count > 0 && !issued.Contains(deckTheme)) || item.Card.ThemeCode == deckTheme,
            };
        }

        return new PlayMember(
            card, live?.LiveThemeImageSmall ?? item?.Card.SmallImagePath ?? artist?.SmallEmptyImagePath,
            item?.Card.ThemeType?.GetGradeImagePath(item.Grade, ThemeTypeControl.TYPE.Small),
            live is { IsLiveThemeSign: true } ? live.LiveThemeSignSmallImage : null);
    }
}

using Glimmerix.Cards;
using Glimmerix.LiveThemes;
using Glimmerix.Music;
using Glimmerix.Storage;
using static Glimmerix.Play.IngameView;

namespace Glimmerix.Play;

/// <summary>A member as a play shows it: the card that counts, and its three pictures. Any of them may be missing.</summary>
public sealed record PlayMember(
    IngameCard? Card, WWWFile.DownloadPath? Picture, WWWFile.DownloadPath? Frame = null, WWWFile.DownloadPath? Signature = null)
{
    /// <summary>The members of a group who aren't hidden. A play has at least one, if only an empty place.</summary>
    /// <param name="hasLiveThemes">Whether a live theme's card takes the place of a card's picture.</param>
    public static PlayMember[] Of(GroupControl.Data? group, InventoryControl.GroupItem? deck, bool hasLiveThemes)
    {
        PlayMember[] members =
        [
            .. (group?.ArtistList ?? []).Index().Where(static place => place.Item?.IsUnExpose != true).Select(place => Of(
                place.Item, deck?.CardItemList.ElementAtOrDefault(place.Index),
                hasLiveThemes ? deck?.GetLiveThemeCard(place.Index)?.LiveThemeCard : null, deck?.ThemeCode ?? -1)),
        ];
        return members.Length > 0 ? members : [new PlayMember(null, null)];
    }

    static PlayMember Of(ArtistControl.Data? artist, InventoryControl.CardItem? item, LiveThemeCardDataControl.Data? live, int deckTheme)
    {
        IngameCard? card = live is null ? null : new IngameCard { cardType = CardType.LiveTheme, isSignature = live.IsLiveThemeSign };
        if (item != null)
        {
            // Who wasn't there for a theme can't have its card, and counts for it with any.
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

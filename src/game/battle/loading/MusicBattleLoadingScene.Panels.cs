/*
 * Turns the server's data about a player into the texts and cards that the loading view shows.
 * GetUserInfo is called with null first, which gives dashes and no cards, and again once the
 * player is known. Cards come from CardOf, one for each artist in the song's group and in that
 * order, so the song must be set before a real player is passed.
 */
using System.Globalization;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Net;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Battle;

/// <summary>What the screen says of the two players.</summary>
public sealed partial class MusicBattleLoadingScene
{
    /// <param name="info">Null until the server has sent the players.</param>
    MusicBattleLoadingUserInfoView.Params GetUserInfo(PVPPlayerInfo? info)
    {
        const string Unknown = "-";
        // A rank of 0 counts as unknown and also hides the percentage. With a rank of 12 and a
        // rate of 0.534 the texts get 12 and "53.4".
        return new()
        {
            profilePath = info is null ? null : ViewControl.ToProfilePath(info.profileImage),
            nickname = info?.nickName ?? Unknown,
            specialUserCode = (short)(info?.special ?? 0),
            rank = LocaleText.Fill(MUSIC_BATTLE_LOADING_RANK_TEXT, info?.rank > 0 ? info.rank : Unknown),
            rankPercentage = LocaleText.Fill(MUSIC_BATTLE_LOADING_RANK_PERCENTAGE_TEXT,
                info?.rank > 0 ? (info.rate * 100).ToString("F1", CultureInfo.InvariantCulture) : Unknown),
            winText = Say(MUSIC_BATTLE_LOADING_WIN_TEXT), winCount = Count(info?.win),
            drawText = Say(MUSIC_BATTLE_LOADING_DRAW_TEXT), drawCount = Count(info?.draw),
            loseText = Say(MUSIC_BATTLE_LOADING_LOSE_TEXT), loseCount = Count(info?.lose),
            progressValue = "{0}%",
            cardTitleText = Say(MUSIC_BATTLE_LOADING_CARD_THEME_TEXT),
            cardList = info is null ? [] : [.. (song.Group?.ArtistList ?? []).Select(member => CardOf(member, info.cards))],
        };

        // A count of 0 stays "0"; the dash is for a missing player.
        static string Count(int? number) => number?.ToString(CultureInfo.InvariantCulture) ?? Unknown;
    }

    /// <summary>Returns the card that plays for a member. For a member without a card it is an empty one.</summary>
    static CardSmallView.Params CardOf(ArtistControl.Data? member, List<PVPCardInfo> cards)
    {
        // Cards whose ID has no row are skipped, and the first match wins.
        foreach (PVPCardInfo card in cards)
            if (CardControl.Find(card.cardID) is { } row && row.Artist == member)
                return ViewControl.SetCardSmall(row, (CardGrade)card.grade, card.level, isStencil: false);

        return ViewControl.GetSmallCardViewData(cardItem: null, member, isStencil: false);
    }
}

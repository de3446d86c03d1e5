/*
 * Gathers everything the anniversary popup shows for one song and opens it. Open takes the stock
 * texts and the song, fills in the numbers, and has GetReleaseParams and GetBirthdayItemViewParams
 * prepare the two panels. PaysPoints decides throughout whether the bonus is in rhythm points or
 * in percent, so the stock popup, the sum and the single bonuses agree. The views get finished
 * strings and calculate nothing.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Music;

/// <summary>Tells which bonuses a song has today, and why.</summary>
public static class MusicAnniversaryAssist
{
    static bool PaysPoints => GameControl.AnniversaryType == GameControl.ANNIVERSARY_BONUS_TYPE.RhythmPoint;

    /// <summary>
    /// The callback gets true whether the popup was closed or couldn't be opened at all, so a
    /// waiting caller goes on in both cases.
    /// </summary>
    public static void Open(short musicCode, Action<bool>? callback = null)
    {
        LocalePopupControl.Data? stock =
            LocalePopupControl.Find(PaysPoints ? PopupCodes.ANNIVERSARY_RP_BONUS_POPUP : PopupCodes.ANNIVERSARY_SCORE_BONUS_POPUP);
        if (stock is null || MusicControl.GetData(musicCode) is not { } song)
        {
            callback?.Invoke(true);
            return;
        }

        // Days on either side of the date. The second message also names the whole span: 3 days
        // before, the day itself and 3 days after make 2 * 3 + 1 = 7.
        int birthday = GameControl.BirthdayBonusDays, release = GameControl.ReleaseBonusDays;
        var p = new MusicAnniversaryPopup.Params
        {
            title = stock.Title,
            messageList =
            [
                LocaleText.Fill(
                    stock.GetMessage(0), (float)(PaysPoints ? song.AnniversaryRhythmPointBonusValue : song.AnniversaryBonusValue)),
                LocaleText.Fill(stock.GetMessage(1), birthday, 2 * birthday + 1, release, 2 * release + 1),
            ],
            btnOkText = stock.GetButton(0),
            releaseViewparam = GetReleaseParams(song),
            birthdayViewparam = new BirthdayView.Params(
                Say(ANNIVERSARY_BIRTHDAY_TITLE), Say(ANNIVERSARY_NOTHING_TEXT),
                song.BirthdayArtists.ConvertAll(member => GetBirthdayItemViewParams(song, member))),
        };
        ViewControl.OpenPopup<MusicAnniversaryPopup>(p, (_, _) => callback?.Invoke(true));
    }

    /// <summary>
    /// The date and bonus are put into words even if the release has no bonus today; ReleaseView
    /// then ignores them.
    /// </summary>
    static ReleaseView.Params GetReleaseParams(MusicControl.Data song) => new(
        Say(ANNIVERSARY_RELEASE_TITLE), Say(ANNIVERSARY_NOTHING_TEXT), song.IsReleaseBonus,
        song.AlbumImagePath, Say(ANNIVERSARY_RELEASE_DATE_TEXT),
        LocaleText.Fill(ANNIVERSARY_DATE_FORMAT, TimeExtension.MsToDateTime(song.ReleaseDate)),
        Bonus(GameControl.ReleaseBonusRhythmPoint, GameControl.ReleaseBonusValue), song.AnniversaryPeriod);

    /// <summary>
    /// AnniversaryPeriod uses the date that BirthdayAnniversaryDate stored last for this member,
    /// and is empty if that found no birthday.
    /// </summary>
    static BirthdayItemView.Params GetBirthdayItemViewParams(MusicControl.Data song, ArtistControl.Data member)
    {
        // Null means the bare name: either the song doesn't ask for positions, or the member has
        // none of these three.
        int? position = !song.IsSuffixPosition ? null : member.Position switch
        {
            PositionType.VOCAL => INVENTORY_SUMMARY_VOCAL,
            PositionType.DANCE => INVENTORY_SUMMARY_DANCE,
            PositionType.RHYTHM => INVENTORY_SUMMARY_RHYTHM,
            _ => null,
        };
        return new BirthdayItemView.Params(
            member.ProfileImagePath, member.Birthday,
            position is { } text ? $"{member.Name} ({Say(text)})" : member.Name,
            Bonus(GameControl.BirthdayBonusRhythmPoint, GameControl.BirthdayBonusValue), member.AnniversaryPeriod);
    }

    static string Bonus(int points, float percent) =>
        PaysPoints ? LocaleText.Fill(ANNIVERSARY_TOTAL_RP_BONUS_TEXT, points) : LocaleText.Fill(ANNIVERSARY_BONUS_TEXT, percent);
}

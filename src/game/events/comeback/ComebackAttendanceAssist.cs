/*
 * Asks the server for the comeback gift of the day, shows it among the gifts of the other days,
 * and hands it out when the player takes it. Open leads to OpenPopup, and the click there to
 * Collect. Collect starts again with Open if the date has changed, and otherwise ends in Complete.
 * Complete also ends the run when there is nothing to show, so the callback comes last either way.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>Gives a player who was long away the gift of the day, when the server has announced one.</summary>
public static class ComebackAttendanceAssist
{
    static readonly NoticeTexts texts = new(COMEBACK_ATTENDANCE_POP_ICON, COMEBACK_ATTENDANCE_POP_TITLE, 0, COMEBACK_ATTENDANCE_POP_BTN1);

    public static void Open(Action? callback)
    {
        // Set before the request, so that a midnight which passes during the request or while the
        // popup is open is noticed in Collect.
        AttendanceSystemControl.ComebackLastOpenTime = TimeControl.CurrentTime;
        AttendanceSystemControl.ComebackAttendanceGetAndTake(LoadingIndicator.Until(code =>
        {
            // A tag such as "gift-3" gives day 3. A tag without "-", or with something other than
            // a number after the first one, gives null, and then no popup is shown.
            if (code.IsOk && AttendanceSystemControl.ComebackItem is { } item && DayOf(item) is { } today)
                OpenPopup(item, today, callback);
            else
                Complete(callback);
        }));
    }

    /// <summary>The day is only found in the tag of the granted gift: a name, "-" and the day. Null without a gift.</summary>
    static int? DayOf(AttendanceSystemControl.ComebackAttendanceItem item) =>
        item.ProvideList.FirstOrDefault()?.Tag?.Split('-') is [_, var number, ..] && int.TryParse(number, out int day) ? day : null;

    static void OpenPopup(AttendanceSystemControl.ComebackAttendanceItem item, int today, Action? callback)
    {
        ViewControl.OpenPopup<ComebackAttendancePopup>(texts.Into(new ComebackAttendancePopup.Params
        {
            message = LocaleText.Fill(COMEBACK_ATTEDANCE_POP_MSG, today, item.RewardList.Length), backBtnLock = true, useBtnX = false,
            days = [.. (item.Data?.Item ?? []).Select(TicketOf)], onClickedItemHandler = () => Collect(item, callback),
        }));
        TrackingControl.TrackEvent(TrackingControl.Connecting, "CombackAttendance", 1);

        // The index counts from 0 and the days from 1, so index 2 is day 3. Today is tested first
        // and shows as ready even if RewardList already marks it. For the other days RewardList
        // needs an entry at the same index.
        GiftTicket.Params TicketOf(PackageItem gift, int index) => new(
            LocaleText.Fill(COMEBACK_ATTENDANCE_ITME_USER_DAY, index + 1), gift.IconPath,
            gift.IconType == IconType.NORMAL ? gift.Quantity : 0,
            index + 1 == today ? GiftTicket.STATE.Ready : item.RewardList[index] ? GiftTicket.STATE.Taken : GiftTicket.STATE.Waiting,
            LocaleText.Fill(gift.LocaleName, gift.Quantity.ToCommaSeparatedStringI()));
    }

    static void Collect(AttendanceSystemControl.ComebackAttendanceItem item, Action? callback) =>
        ProvideControl.Show(item.ProvideList, ProvideControl.Param.Saying(texts.Saying(REWARD_OBTAINED_MESSAGE)), _ =>
        {
            // If midnight has passed, there is another gift.
            AttendanceSystemControl.ComebackItem = null;
            // Asked for at 23:59 and taken at 0:01, the dates differ and the next gift is fetched.
            if (AttendanceSystemControl.ComebackLastOpenTime.Date < TimeControl.CurrentTime.Date)
                Open(callback);
            else
                Complete(callback);
        });

    /// <summary>
    /// The state is cleared before the callback, which therefore finds the comeback finished.
    /// </summary>
    static void Complete(Action? callback)
    {
        Client.isComebackAttendance = false;
        AttendanceSystemControl.ComebackItem = null;
        callback?.Invoke();
    }
}

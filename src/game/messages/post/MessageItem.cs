/*
 * Shows one message as a row and reports its button presses with the message's id. SetData fills
 * the row and may be called again for another message, so it resets what the previous one left
 * behind. EachFrame then counts down a limited message and, once its time is up, leaves the row
 * with its expiry text and no usable button.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.Messages;

/// <summary>A row of the post box, with the time that is left for its message.</summary>
public sealed class MessageItem : View, IEachFrame
{
    public const float GoodsSize = 44;

    public enum BUTTON_TYPE { Detail, Receipt, Delete }

    public sealed class Params
    {
        public long objectId;

        /// <summary>A <see cref="MessageType"/>.</summary>
        public int type;
        public required string subject, sender, daysText, hoursText, minutesText, secondsText, expiredText;
        public bool isReceipt, isLimited;
        public PaymentCategory? paymentcat;
        public DateTime expiredTime;
        public required Func<DateTime> timeFunc;
    }

    Action<long, BUTTON_TYPE>? clickedCallback;

    /// <summary>The message of which the time is counted down; null if it has no time limit or has expired.</summary>
    Params? counted;
    /// <summary>
    /// Keeps the time text from being rewritten in every frame; EachFrame writes only when MovesTo
    /// says so.
    /// </summary>
    ShownSecond shownSecond;

    public required Button btnDetail, btnReceipt, btnDelete;
    public required Image imageType, imageGoods;
    public required SpritesComponent typeSprites;
    public required FlowTitle flowTitle;
    public required Label sender, remainingTime, expiredTime;

    /// <summary>The remaining time and its clock icon.</summary>
    public required SceneObject objRemaining;

    public long ObjectId { get; private set; }

    /// <summary>
    /// The handlers read the id and the callback at the moment of the press, so wiring them once
    /// serves each message that the row shows later.
    /// </summary>
    protected override void WakeUp()
    {
        btnDetail.Clicked = () => clickedCallback?.Invoke(ObjectId, BUTTON_TYPE.Detail);
        btnReceipt.Clicked = () => clickedCallback?.Invoke(ObjectId, BUTTON_TYPE.Receipt);
        btnDelete.Clicked = () => clickedCallback?.Invoke(ObjectId, BUTTON_TYPE.Delete);
    }

    public void SetData(Params p, Action<long, BUTTON_TYPE> clicked)
    {
        ObjectId = p.objectId;
        clickedCallback = clicked;
        counted = p.isLimited ? p : null;
        shownSecond = default;
        // A type without a sprite of its own gets the one for notices.
        imageType.Sprite = typeSprites.GetSprite(p.type) ?? typeSprites.GetSprite((int)MessageType.NOTICE);
        flowTitle.SetText(p.subject);
        (sender.Text, expiredTime.Text) = (p.sender, p.expiredText);
        imageGoods.Object.Active = p.isReceipt;
        if (p.paymentcat is { } goods)
            imageGoods.Sprite = Pieces.GoodSprite(GoodsArt.Of(goods), GoodsSize);

        // A row offers either taking or deleting, so a message that still holds something can't be
        // deleted here.
        btnReceipt.Object.Active = p.isReceipt;
        btnDelete.Object.Active = !p.isReceipt;
        btnDetail.Interactable = true;
        (objRemaining.Active, expiredTime.Object.Active) = (p.isLimited, false);
        // Called at once, so that a message that has already expired doesn't first appear with its
        // buttons. It needs the fields set above.
        EachFrame();
    }

    public void EachFrame()
    {
        if (counted is not { } p)
            return;

        TimeSpan left = p.expiredTime - p.timeFunc();
        // Exactly zero counts as expired, as in MessageControl.Data.IsExpired.
        if (left <= TimeSpan.Zero)
        {
            // Ends the countdown, so this branch runs once per SetData.
            counted = null;
            btnDetail.Interactable = btnReceipt.Object.Active = btnDelete.Object.Active = objRemaining.Active = false;
            expiredTime.Object.Active = true;
        }
        else if (shownSecond.MovesTo(left))
        {
            remainingTime.Color = left.TotalHours < 1 ? Palette.Error : Palette.InkQuiet;
            // Parts are cut off, not rounded: 25 hours show as 1 day, 2:05:30 as 2 hours 5
            // minutes, and 59.9 seconds as 59.
            remainingTime.Text = left switch
            {
                { Days: > 0 } => $"{left.Days}{p.daysText}",
                { Hours: > 0 } => $"{left.Hours}{p.hoursText} {left.Minutes}{p.minutesText}",
                { Minutes: > 0 } => $"{left.Minutes}{p.minutesText} {left.Seconds}{p.secondsText}",
                _ => $"{left.Seconds}{p.secondsText}",
            };
        }
    }
}

/*
 * Shows a group's emblem and name, a message and the player's ticket count, with a cancel button.
 * OnBuild fills the profile and the count from the parameters, and the template sets up the
 * message label and the layout. The popup spends nothing itself: the caller awaits the answer and
 * acts on it.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>Asks whether tickets are to be spent on a group.</summary>
public sealed class SpecialCardTicketPopup : Popup<SpecialCardTicketPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? emblemImagePath;
        public string? groupName;
        /// <summary>
        /// The tickets that the player holds, not those to be spent, which the caller writes into
        /// the message.
        /// </summary>
        public long ticketCount;
    }

    readonly Profile profile = Faces.Profile(128, caption: Palette.Paper);
    readonly Label ticketCount = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center);

    protected override void OnBuild()
    {
        base.OnBuild();
        ticketCount.Text = LocaleText.Fill(LocaleCodes.SELECT_CARD_INVENTORY_COUND, Shown.ticketCount);
        profile.UpdateFace(Shown.emblemImagePath);
        profile.UpdateProfileName(Shown.groupName);
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<SpecialCardTicketPopup>(
        "Custom/Popup_Ticket", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.messageText = [frame.AddMessage()];
        popup.WithButtons(frame, hasCancel: true);
        // Inserted first so that the emblem stands before the message, which was added to the
        // frame earlier.
        frame.InsertFirst(Spotlight.Stage(frame.InnerWidth, 210, Spotlight.Light(150), popup.profile.MiddleAt(0.5f, 0.5f, 0, 12)));
        frame.Insert(popup.ticketCount.Sized(frame.InnerWidth, 20).Object.High(20));
    });
}

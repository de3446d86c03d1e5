/*
 * Shows a member's face and name, an arrow, and a headphone with its count on a stage above the
 * message. Register builds the template and OnBuild fills it from the Params. As it derives from
 * Popup and not from HeldPopup, OK isn't locked while the clip plays. TakeHeadphoneAssist asks
 * with one such popup for each gift, and awaits each before it goes on to the next.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>Shows a member who has passed the player, and the headphone that the player gets for it.</summary>
public sealed class TakeHeadphonePopup : Popup<TakeHeadphonePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? profilePath;
        public string nickname = "";
        public int headphone;
    }

    static readonly Clip show = new Clip("Show", 0.8f).Lands("Gift", 0.25f);

    public Profile profile = null!;
    public Label nickname = null!, headphone = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<TakeHeadphonePopup>("Custom/Popup_Take_Headphone", PopupWidth.Medium, static (frame, popup) =>
        {
            popup.profile = Faces.Profile(120).MiddleAt(0.5f, 0.5f, -130, 16);
            popup.nickname = Text.Button(color: Palette.Paper).Named("Name").AsName().Sized(220, 28).MiddleAt(0.5f, 0.5f, -130, -68);
            popup.headphone = Text.Number(size: 34, color: Palette.Marigold, align: TextAlign.Center).Named("Count").Sized(140, 44)
                .MiddleAt(0.5f, 0.5f, 0, -84);
            SceneObject gift = Box("Gift", Spotlight.Light(100), Good("c-phones", 108), popup.headphone).MiddleAt(0.5f, 0.5f, 126, 16);
            SceneObject stage = Spotlight.Stage(
                frame.InnerWidth, 212, gift, popup.profile, popup.nickname, LeaguePieces.Onwards().MiddleAt(0.5f, 0.5f, 0, 16));
            // Unlike the held popups, this one doesn't pass atOnce: false, and OnBuild has no call
            // that starts the clip.
            stage.Plays(show);
            // Without tags: the text holds a player's name, which could contain some.
            Label message = frame.AddMessage();
            // The with expression changes a copy, so a style object that other labels use keeps
            // its tags.
            message.Style = message.Style with { Tags = false };
            popup.messageText = [message];
            // The message is in the frame already, so the stage has to be put in front of it.
            frame.InsertFirst(stage);
            popup.WithButtons(frame, hasCancel: false);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        profile.UpdateFace(Shown.profilePath);
        nickname.Text = Shown.nickname;
        headphone.Text = $"+{Shown.headphone.ToCommaSeparatedStringI()}";
    }
}

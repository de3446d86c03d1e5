/*
 * Shows the change from an old leader card to a new one on a stage, along with the owner's face,
 * name and score. Register builds the pieces; the names Before and After tie the cards to the
 * tracks of the clip. OnBuild fills them, chooses the layout with or without an old card, and ends
 * with Perform, which plays the clip and locks OK until it has ended.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Lobby;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>Shows the player's new card in the league. It is the leader card of the week's best result.</summary>
public sealed class LeagueLeaderCardPopup : HeldPopup<LeagueLeaderCardPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? profilePath;
        public short specialUserCode;
        public string nickname = "", noRecord = "";
        public int score;
        /// <summary>
        /// Without prevCardParams, or without a photoPath in it, the old card and the arrow are
        /// hidden.
        /// </summary>
        public CardSmallView.Params? prevCardParams, nextCardParams;
    }

    /// <summary>
    /// At 0.3 s the old card is still in place, at 1.3 times its size; by 0.7 s it is back at size
    /// 1 and 150 to the left. The new card lands at 0.7 s, when that room is free, while the arrow
    /// fades in from 0.55 to 0.8 s.
    /// </summary>
    static readonly Clip show = new Clip("Show", 1.3f)
        .Move("Before", (0.3f, Vector2.Zero, Easing.Out), (0.7f, new Vector2(-150, 0)))
        .Scale("Before", (0.3f, 1.3f, Easing.Out), (0.7f, 1))
        .Fade("Arrow", (0.55f, 0), (0.8f, 1))
        .Lands("After", 0.7f);

    public Profile profile = null!;
    public NickName nickname = null!;
    public Label score = null!, noRecord = null!;
    public CardSmallView prevCard = null!, nextCard = null!;
    SceneObject arrow = null!, after = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<LeagueLeaderCardPopup>("Custom/Popup_League_LeaderCard", PopupWidth.Medium, static (frame, popup) =>
        {
            (popup.prevCard, popup.nextCard) = (CardPieces.Small().Named("Before"), CardPieces.Small(1.45f));
            popup.after = Box("After", Spotlight.Light(150), popup.nextCard);
            popup.arrow = LeaguePieces.Onwards().MiddleAt(0.5f, 0.5f, -44).Object;
            SceneObject stage = Spotlight.Stage(frame.InnerWidth, 236, popup.after, popup.prevCard, popup.arrow);
            popup.anim = stage.Plays(show, atOnce: false);

            popup.score = Text.Number(size: 26).Named("Score").Sized(190, 36).At(1, 0.5f, -24);
            // Takes the same spot as the score; OnBuild shows one of the two, this one for a score
            // of 0 or less.
            popup.noRecord = Text.Small(color: Palette.InkQuiet, align: TextAlign.Right).Named("NoRecord").Sized(190, 40).At(1, 0.5f, -24);
            (SceneObject owner, popup.profile, popup.nickname) = LeaguePieces.Owner(frame.InnerWidth, popup.score, popup.noRecord);
            popup.WithMessage(frame, remarks: 0).WithButtons(frame.Insert(stage, owner), hasCancel: false);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        profile.UpdateFace(Shown.profilePath);
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(Shown.nickname, Shown.specialUserCode));
        (score.Object.Active, noRecord.Object.Active) = (Shown.score > 0, Shown.score <= 0);
        (score.Text, noRecord.Text) = (Shown.score.ToCommaSeparatedStringI(), Shown.noRecord);

        // A new member had no card before.
        prevCard.Object.Active = arrow.Active = Shown.prevCardParams?.photoPath != null;
        // Reads arrow.Active, so it has to follow the line that sets it.
        after.MiddleAt(0.5f, 0.5f, arrow.Active ? 100 : 0);
        prevCard.Refresh(Shown.prevCardParams);
        nextCard.Refresh(Shown.nextCardParams);
        Perform();
    }
}

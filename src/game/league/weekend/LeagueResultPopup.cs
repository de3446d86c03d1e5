using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>Shows that the player goes up or down a class.</summary>
public sealed class LeagueResultPopup : HeldPopup<LeagueResultPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? profilePath;
        public short specialUserCode;
        public string nickname = "";

        /// <summary>From 1; 0 for no place.</summary>
        public int rank;

        public bool isPromote;

        /// <summary>The classes of the ended week and of the new one.</summary>
        public ShownClass leagueClass = new(), updateClass = new();
    }

    static readonly Clip promotion = StepAside("Promote").Lands("New", 0.95f)
        .Move("New", (0, new Vector2(116, 18)))
        .Scale("Light", (0.95f, 0, Easing.Out), (1.6f, 1));

    static readonly Clip demotion = StepAside("Degrade")
        .Scale("New", (0, 0, Easing.Hold), (0.9f, 0.85f))
        .Move("New", (0.9f, new Vector2(116, 260), Easing.Out), (1.6f, new Vector2(116, 10)))
        .Scale("Light", (0, 0));

    public Profile profile = null!;
    public NickName nickname = null!;
    public Label rank = null!;
    public LeagueClassView current = null!, next = null!;
    public Image arrow = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<LeagueResultPopup>("Custom/Popup_League_Result", PopupWidth.Medium, static (frame, popup) =>
        {
            (popup.current, popup.next) =
                (LeaguePieces.Trophy(164, Palette.Paper).Named("Old"), LeaguePieces.Trophy(164, Palette.Paper).Named("New"));
            popup.arrow = LeaguePieces.Onwards(44).MiddleAt(0.5f, 0.5f, -36, 8);
            SceneObject stage = Spotlight.Stage(
                frame.InnerWidth, 260, Spotlight.Light(150).MiddleAt(0.5f, 0.5f, 116, 18), popup.current, popup.arrow, popup.next);
            popup.anim = stage.Plays(promotion, atOnce: false).Add(demotion);

            popup.rank = Text.Number(size: 34).Named("Rank").Sized(160, 44).At(1, 0.5f, -24);
            (SceneObject owner, popup.profile, popup.nickname) = LeaguePieces.Owner(frame.InnerWidth, popup.rank);
            popup.WithButtons(frame.Insert(stage, owner), hasCancel: false);
        });

    internal static string Ordinal(int place) => place < 1 ? "-" : LocaleText.Fill((place / 10 % 10 == 1 ? 0 : place % 10) switch
    {
        1 => LocaleCodes.PLACE_1ST,
        2 => LocaleCodes.PLACE_2ND,
        3 => LocaleCodes.PLACE_3RD,
        _ => LocaleCodes.PLACE_NTH,
    }, place);

    protected override void OnBuild()
    {
        base.OnBuild();
        profile.UpdateFace(Shown.profilePath);
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(Shown.nickname, Shown.specialUserCode));
        Shown.leagueClass.ShowIn(current);
        Shown.updateClass.ShowIn(next);
        rank.Text = Ordinal(Shown.rank);
        anim.Clip = Shown.isPromote ? promotion : demotion;
        rank.Color = Shown.isPromote ? LeagueArt.Up : LeagueArt.Down;
        (arrow.Color, arrow.Transform.LocalAngle) = Shown.isPromote ? (Palette.FocusOnNight, -55) : (Palette.Coral, -125);
        if (Shown.isPromote)
            VoiceControl.TryPlay(VoiceControl.VoiceType.TierUp);
        Perform();
    }

    /// <summary>The old trophy moves aside, and the new one appears.</summary>
    static Clip StepAside(string name) => new Clip(name, 1.7f)
        .Move("Old", (0.45f, new Vector2(0, 18), Easing.InOut), (0.95f, new Vector2(-164, 6)))
        .Scale("Old", (0.45f, 1, Easing.InOut), (0.95f, 0.7f))
        .Scale("Arrow", (0.8f, 0, Easing.Out), (1.1f, 1));
}

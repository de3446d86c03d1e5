using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>Asks whether to spend a jump-up ticket.</summary>
public sealed class LeagueJumpUpUsePopup : Popup<LeagueJumpUpUsePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>A text with a placeholder for <see cref="ticketCount"/>.</summary>
        public string ticketText = "";

        public long ticketCount;
        public ShownClass jumpUpClass = new();
    }

    public Label ticketText = null!;
    public LeagueClassView jumpUpClass = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<LeagueJumpUpUsePopup>("Custom/Popup_League_JumpUp_Use", PopupWidth.Medium, static (frame, popup) =>
        {
            popup.jumpUpClass = LeaguePieces.Trophy(148, Palette.Paper).MiddleAt(0.5f, 0.5f, 110, 16);
            popup.ticketText = Text.Small(color: Palette.Paper, align: TextAlign.Center).Named("Tickets").Sized(200, 40)
                .MiddleAt(0.5f, 0.5f, -140, -72);
            frame.InsertFirst(Spotlight.Stage(frame.InnerWidth, 236,
                Spotlight.Light(130).MiddleAt(0.5f, 0.5f, 110, 16), popup.jumpUpClass, popup.ticketText,
                Pieces.Good("c-jump", 108).MiddleAt(0.5f, 0.5f, -140, 12), LeaguePieces.Onwards().MiddleAt(0.5f, 0.5f, -28, 12)));
            popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        ticketText.Text = Fill(Shown.ticketText, Shown.ticketCount.ToCommaSeparatedStringL());
        Shown.jumpUpClass.ShowIn(jumpUpClass);
    }
}

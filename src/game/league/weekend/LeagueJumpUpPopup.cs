using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>Says that a ticket would take the player a class higher. Its button shows how many they have.</summary>
public sealed class LeagueJumpUpPopup : Popup<LeagueJumpUpPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public long ticketCount;
        public ShownClass lastClass = new(), jumpUpClass = new();
    }

    public LeagueClassView lastClass = null!, jumpUpClass = null!;

    public override bool IsOffer => true;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<LeagueJumpUpPopup>("Custom/Popup_League_JumpUp", PopupWidth.Medium, static (frame, popup) =>
        {
            popup.lastClass = LeaguePieces.Trophy(100, Palette.Paper).MiddleAt(0.5f, 0.5f, -156, -8);
            popup.jumpUpClass = LeaguePieces.Trophy(148, Palette.Paper).MiddleAt(0.5f, 0.5f, 132, 16);
            frame.InsertFirst(Spotlight.Stage(frame.InnerWidth, 236,
                Spotlight.Light(130).MiddleAt(0.5f, 0.5f, 132, 16), popup.lastClass, popup.jumpUpClass,
                Pieces.Good("c-jump", 64).MiddleAt(0.5f, 0.5f, -28, 36), LeaguePieces.Onwards().MiddleAt(0.5f, 0.5f, -28, -22)));
            popup.WithMessage(frame, remarks: 0).btnOk = LeaguePieces.Priced(frame, "BtnOk", "c-jump");
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        btnOk!.Price = $"{Shown.ticketCount}";
        Shown.lastClass.ShowIn(lastClass, mayShine: false);
        Shown.jumpUpClass.ShowIn(jumpUpClass);
    }
}

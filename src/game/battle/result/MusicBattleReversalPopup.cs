using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>Shows how the player's row passes another one in the season's ranking.</summary>
public sealed class MusicBattleReversalPopup : HeldPopup<MusicBattleReversalPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public required MusicBattleRankingItemView.Params highItemParams, lowItemParams;
    }

    public MusicBattleRankingItemView highItem = null!, lowItem = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<MusicBattleReversalPopup>("Custom/Popup_MusicBattle_Reversal", PopupWidth.Medium, static (frame, popup) =>
        {
            (popup.highItem, popup.lowItem) = (MusicBattleRankingItemView.Build(492), MusicBattleRankingItemView.Build(492));
            popup.anim = Overtaking.Stage(frame.InnerWidth, [popup.highItem], [popup.lowItem]);
            popup.WithButtons(frame.Insert(popup.anim), hasCancel: false);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        highItem.Refresh(Shown.highItemParams);
        lowItem.Refresh(Shown.lowItemParams);
        Perform();
    }
}

using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>The bands of the star league's rewards.</summary>
public sealed class StarLeagueRewardPopup : Popup<StarLeagueRewardPopup.Params>
{
    const float Height = 316;

    public new sealed class Params : Popup.Params
    {
        public int itemCount;
        public required Action<RewardItems, int> createItemCallback;
    }

    public FilledList items = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<StarLeagueRewardPopup>("Custom/Popup_StarLeague_Reward", PopupWidth.Medium, static (frame, popup) =>
        {
            float width = frame.InnerWidth;
            popup.items = FilledList.Make("Bands", width, Height, () => RewardItems.Build(width - FilledList.BarRoom).Object, gap: 6);
            frame.Insert(popup.items.Object.High(Height));
            popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: false);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        items.Show(Shown.itemCount, Shown.createItemCallback);
    }
}

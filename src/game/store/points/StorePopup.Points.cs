/*
 * Shows the point gauges in the store popup, first from the points already kept and again after a
 * fetch if those are incomplete; AddPointReward must run before the other methods, which use its
 * view.
 */
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Stores;

public sealed partial class StorePopup
{
    PointRewardItemView pointRewardView = null!;

    void AddPointReward() => shelf.With(pointRewardView = PointRewardItemView.Make().At(0, 1));

    void HidePointReward() => pointRewardView.Object.Active = false;

    /// <summary>Shows the gauges of the current menu, and answers the width that the products must leave to them.</summary>
    float ShowPointReward()
    {
        pointRewardView.Show(this, CurrentMenu.Code);
        // KeepPoints stores one point count per reward code, so a smaller count means the points
        // are still to be fetched.
        if (PointRewardControl.CurrentPoint.Count != PointRewardControl.DisplayList.Count)
        {
            LoadingIndicator.Active();
            StoreControl.GetPointRewardInfo(_ =>
            {
                LoadingIndicator.Complete();
                if (IsOpened && pointRewardView.Object.Active)
                    pointRewardView.Show(this, CurrentMenu.Code);
            }, false);
        }
        return PointRewardItemView.Width + StoreTiles.Gap;
    }
}

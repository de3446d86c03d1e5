using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>Opens the star pass.</summary>
public static class StarPassAssist
{
    /// <summary>Tells that the season is over.</summary>
    public static void OpenPopup_StarPassPeriod(Action? callback) => ViewControl.OpenLocalePopup(PopupCodes.STAR_PASS_TIEM_OVER, _ => callback?.Invoke());
}

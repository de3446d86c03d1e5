/*
 * Goes from the lobby through the banner popup to the star pass, touching the banner by its
 * number.
 */
using Glimmerix.Pass;

namespace Glimmerix.Tests;

partial class GameRun
{
    /// <summary>From the lobby, by its banner.</summary>
    public StarPassPopup OpenPass(int banner = 0)
    {
        Touch("BtnStarPass");
        WaitForPopup<StarPassBannerPopup>();
        Touch($"{banner}");
        return WaitForPopup<StarPassPopup>();
    }
}

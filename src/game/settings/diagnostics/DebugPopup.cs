using System.Collections;
using Glimmerix.App;

namespace Glimmerix.Settings;

/// <summary>Shows texts about an error to developers, beginning at the first line.</summary>
public sealed class DebugPopup : Popup
{
    protected override IEnumerator ResizeBackground()
    {
        yield return After.FrameEnd;
        if (scroller.IsAlive())
            scroller.VerticalPosition = 1;
    }
}

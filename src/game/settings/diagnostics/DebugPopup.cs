using System.Collections;
using Glimmerix.App;

namespace Glimmerix.Settings;

/// <summary>Shows what went wrong to whoever mends it, from the first line on.</summary>
public sealed class DebugPopup : Popup
{
    protected override IEnumerator ResizeBackground()
    {
        yield return After.FrameEnd;
        if (scroller.IsAlive())
            scroller.VerticalPosition = 1;
    }
}

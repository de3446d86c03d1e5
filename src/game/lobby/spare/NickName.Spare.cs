/*
 * Resets a name's parameters, and fits a special player's name with a coroutine that has to be run
 * frame by frame.
 */
using System.Collections;
using Glimmerix.Net;

namespace Glimmerix.Lobby;

public sealed partial class NickName
{
    const int MostShrinking = 10;

    public sealed partial class Params
    {
        public void Dispose()
        {
            nickName = "";
            specialUserType = SPECIAL_USER_TYPE.NORMAL;
            nickNameColor = "";
            iconPath = null;
            effectCode = 0;
        }
    }

    /// <summary>Shrinks a special player's name a step a frame until it fits.</summary>
    public IEnumerator CheckFontSize(float width)
    {
        yield return null;
        Label label = nickNameInfo.nickname[SpecialLabel];
        // Ten steps at most: a size of 30 stops at 20, even if the name is still too wide.
        for (int step = 0; step < MostShrinking && label.WantedWidth > width; step++)
        {
            label.Style = label.Style with { Size = label.Style.Size - 1 };
            yield return null;
        }
    }
}

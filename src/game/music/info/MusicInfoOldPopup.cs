/*
 * Hands the song to its facts view while the popup is built. MusicInfoPopup derives from it and
 * fills its own facts tab this way.
 */
using Glimmerix.App;

namespace Glimmerix.Music;

/// <summary>The facts of a song.</summary>
public class MusicInfoOldPopup : Popup<MusicInfoOldPopup.Params>
{
    public new class Params : Popup.Params
    {
        public required MusicControl.Data song;
    }

    public MusicFactsView facts = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        facts.Refresh(Shown.song);
    }
}

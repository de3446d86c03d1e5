/*
 * Carries what is needed to offer another song: an album row and a music preview, either of which
 * may be null.
 */
using Glimmerix.App;
using Glimmerix.Music;

namespace Glimmerix.League;

/// <summary>Offers another song for today's.</summary>
[Unbuilt]
public sealed class ChangeMusicPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public AlbumStarItemView.Params? itemParams;
        public MusicPreviewAssist? preview;
    }
}

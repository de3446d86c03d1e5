/*
 * Holds the data that a live-theme card view is given, with a base Params for both sizes and
 * additions for the small and the large one. Make builds an empty small card, and its Refresh
 * draws nothing.
 */
using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.LiveThemes;

/// <summary>A live-theme card as every screen shows it.</summary>
[Unbuilt]
public class LiveThemeCardView : View
{
    public class Params
    {
        public WWWFile.DownloadPath? photoPath, signaturePath;
        public bool isFrame, isLarge;
    }
}

[Unbuilt]
public sealed class LiveThemeCardSmallView : LiveThemeCardView
{
    public static LiveThemeCardSmallView Make() => SceneObject.WithRect("Card").Add<LiveThemeCardSmallView>();
    public void Refresh(Params? p) { }

    public new sealed class Params : LiveThemeCardView.Params
    {
        public bool isNew;
    }
}

[Unbuilt]
public sealed class LiveThemeCardLargeView : LiveThemeCardView
{
    public new sealed class Params : LiveThemeCardView.Params
    {
        public WWWFile.DownloadPath? artistPath;
        /// <summary>
        /// Not null by default, as the book scene reads its length without a null check.
        /// </summary>
        public string backgroundViedeoPath = "";
    }
}

using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>Shows the groups of the card book that have reached another grade.</summary>
[Unbuilt]
public sealed class GradeUpPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public int itemCount;

        /// <summary>Fills in one row: its number, and its object.</summary>
        public Action<Popup, int, SceneObject>? createItemCallback;
    }
}

/// <summary>One of its rows.</summary>
[Unbuilt]
public sealed class GradeUpView : View
{
    public void Set(WWWFile.DownloadPath? emblemPath, int grade) { }
}

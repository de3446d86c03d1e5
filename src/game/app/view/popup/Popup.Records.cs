using System.Numerics;

namespace Glimmerix.App;

/// <summary>What a popup is opened with, and what it answers.</summary>
public partial class Popup
{
    public delegate void OnResultCallback(Popup? thiz, Result btn);
    public delegate void OnLoadedCallback(Popup thiz);
    public delegate void OnResultEndFrameCallback(Popup thiz);

    /// <summary>
    /// Everything that a popup shows. Blocks without a text or picture are hidden. Each opening has a record of its own, which the
    /// popup keeps.
    /// </summary>
    public class Params
    {
        public string? icon, title;

        /// <summary>The first line, unless there is a list of lines.</summary>
        public string? message;
        public string?[]? messageList;

        public Texture? imageTexture;
        public Vector2 imageTextureScale = Vector2.One;
        public bool imageTextureNativeSize;

        public string? btnOkText, btnCancelText;

        /// <summary>Dims what lies behind.</summary>
        public bool useBlind;
        public bool useBtnX = true;

        /// <summary>Hides the scene while the popup is open.</summary>
        public bool hideScene = true;

        /// <summary>The back key means OK, or nothing at all. Otherwise it closes the popup.</summary>
        public bool backBtnIsOk, backBtnLock;

        /// <summary>The button has a picture, and is visible without a text.</summary>
        public bool btnOkIsImage, btnCancelIsImage;

        /// <summary>Above 0: the height of the contents.</summary>
        public float contentsHeight;

        /// <summary>Opens above all other popups and overlays.</summary>
        public bool foremost;

        /// <summary>For the opener's own use.</summary>
        public object? extraData;

        /// <summary>Whether the closed popup may serve the next opening of its template.</summary>
        public bool recycle = true;
    }

    /// <summary>How a popup was closed. The popup keeps using this object, so it may still change after the callback.</summary>
    public class Result
    {
        public bool isOk, isX;

        /// <summary>Whether a button was pressed. It stays false if the back key or the program has closed the popup.</summary>
        public bool isUserAction;
        public Button? button;

        /// <summary>For popups with a choice, or with texts to type.</summary>
        public int selectedButtonIndex;
        public string[]? userData;

        public Result() => Clear();

        public virtual void Clear()
        {
            button = null;
            isOk = false;
            isX = false;
            isUserAction = false;
        }

        public override string ToString() => $"{{\"isOk\": {isOk}, \"isUserAction\": {isUserAction}}}";
    }
}

/// <summary>A popup with a record of its own.</summary>
public abstract class Popup<TParams> : Popup where TParams : Popup.Params
{
    /// <summary>What the popup was last opened with. What may outlive this opening keeps the record itself.</summary>
    public TParams Shown => (TParams)paramBuffer!;
}

namespace Glimmerix.App;

/// <summary>A window over the scene that asks or tells the player something.</summary>
[Unbuilt]
public class Popup
{
    public delegate void OnResultCallback(Popup? popup, Result result);

    public class Params
    {
        public string? icon, title, message, btnOkText, btnCancelText;
        public bool backBtnIsOk, foremost;
    }

    public class Result
    {
        public bool isOk;
    }
}

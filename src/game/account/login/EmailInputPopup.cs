using Glimmerix.App;

namespace Glimmerix.Accounts;

/// <summary>Asks for an e-mail address, which is the only text in the result's user data.</summary>
public sealed class EmailInputPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public string inputDefaultString = "";
    }

    public InputBox email = null!;

    protected override void OnAwake() => email.Changed = OnValueChangeEmail;

    protected override void OnBuild()
    {
        base.OnBuild();
        email.SetQuietly("");
        ((Label)email.Placeholder!).Text = ((Params)paramBuffer!).inputDefaultString;
        BtnOkEnable = false;
    }

    protected override InputBox? FirstField => email;

    public void OnValueChangeEmail(string text)
    {
        BtnOkEnable = text.Length > 0;
        UserInputData = [text];
    }
}

using Glimmerix.App;

namespace Glimmerix.Accounts;

/// <summary>Asks for an e-mail address, which is the only text in the result's user data.</summary>
public sealed class EmailInputPopup : Popup
{
    public InputBox email = null!;

    protected override void OnAwake()
    {
        email.Changed = OnValueChangeEmail;
        email.Submitted = _ =>
        {
            btnOk!.Button!.Click();
            TakeKeys();
        };
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        email.SetQuietly("");
        BtnOkEnable = false;
    }

    protected override InputBox? FirstField => email;

    public void OnValueChangeEmail(string text)
    {
        BtnOkEnable = text.Length > 0;
        UserInputData = [text];
    }
}

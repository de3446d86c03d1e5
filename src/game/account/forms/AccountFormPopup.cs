using Glimmerix.App;

namespace Glimmerix.Accounts;

/// <summary>A form with a header for each field, which turns red if the field is wrong. It can also show the account's address.</summary>
public class AccountFormPopup : InputPopup
{
    public new class Params : InputPopup.Params
    {
        /// <summary>Text codes, by field.</summary>
        public int[] headers = [];
        public int headerEmail;
    }

    static readonly Color neutral = Color.Parse("B4B4B4"), faulty = new(1, 0, 0);

    public Label[] headers = [];

    public SceneObject emailLine = null!;
    public Label headerEmail = null!, email = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        var p = (Params)Shown;
        foreach ((Label header, int code) in headers.Zip(p.headers))
            header.Text = Say(code);

        emailLine.Active = p.headerEmail != 0;
        if (emailLine.Active)
            (headerEmail.Text, email.Text) = (Say(p.headerEmail), LoginControl.AccountCode);
        Judge(0);
    }

    /// <summary>Shows what is wrong, and in which fields. OK is only enabled if nothing is wrong and all fields are filled.</summary>
    /// <param name="fault">The code of the text that says what is wrong, or 0.</param>
    public void Judge(int fault, params int[] fields)
    {
        for (int i = 0; i < headers.Length; i++)
            headers[i].Color = fields.Contains(i) ? faulty : neutral;
        Forms.Judge(this, fault);
    }
}

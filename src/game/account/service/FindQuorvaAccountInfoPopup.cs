/*
 * Offers two toggles in one group, for the id and the password, and keeps the choice in
 * SelectButtonIndex. Register supplies the template that builds the rows and fills the popup's
 * fields; OnBuild relies on them to set the captions and preselect the id.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Accounts;

/// <summary>Asks whether the player has forgotten the id or the password. The result has the selected button.</summary>
public sealed class FindQuorvaAccountInfoPopup : Popup<FindQuorvaAccountInfoPopup.BtnParams>
{
    public const int IdChoice = 1, PasswordChoice = 2;

    public sealed class BtnParams : Params
    {
        public string? idText, pwText;
    }

    Toggle idToggle = null!;
    Label idText = null!, pwText = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<FindQuorvaAccountInfoPopup>(
        "Custom/Popup_FindQuorvaAccountInfo", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        SceneObject choices = Pieces.Column("Choices", 8).Sized(frame.InnerWidth, 0);
        ToggleGroup group = choices.Add<ToggleGroup>();
        popup.idToggle = Add("FindId", IdChoice, out popup.idText);
        Add("FindPassword", PasswordChoice, out popup.pwText);
        frame.Insert(choices);

        Toggle Add(string name, int index, out Label caption)
        {
            Toggle choice = AccountPieces.CheckRow(name, frame.InnerWidth, out caption);
            choice.Group = group;
            // Only the toggle that goes on sets the index, so the order of the two events doesn't
            // matter: on a change from id to password, one sets 2 and the other leaves it.
            choice.Changed += isOn => popup.SelectButtonIndex = isOn ? index : popup.SelectButtonIndex;
            choices.With(choice);
            return choice;
        }
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        (idText.Text, pwText.Text) = (Shown.idText ?? "", Shown.pwText ?? "");
        idToggle.IsOn = true;
        SelectButtonIndex = IdChoice;
    }
}

using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;
using Profile = Glimmerix.Accounts.ISignInService.Profile;

namespace Glimmerix.Accounts;

/// <summary>The made-up accounts of <see cref="LocalSignIn"/>. A touch on one chooses it.</summary>
sealed class LocalSignInPopup : Popup<LocalSignInPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public Profile[] accounts = [];
    }

    const int MostShown = 4;

    static readonly Color[] colors = [Palette.Marigold, Palette.Mint, Palette.Sky];

    SceneObject rows = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<LocalSignInPopup>("Custom/Popup_LocalSignIn", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.WithMessage(frame, remarks: 0);
        frame.Insert(popup.rows = Pieces.Column("Accounts", 8).Sized(frame.InnerWidth, 0));
        frame.Buttons.Active = false;
    });

    /// <param name="callback">Gets null if the player closes the popup.</param>
    public static void Open(string company, Profile[] accounts, Action<Profile?> callback) => ViewControl.OpenPopup<LocalSignInPopup>(
        new Params
        {
            icon = company, title = LocaleText.Fill(LocaleCodes.LOCAL_SIGN_IN_TITLE, company),
            message = LocaleText.Fill(LocaleCodes.LOCAL_SIGN_IN_MSG, company), accounts = accounts, recycle = false,
        },
        (_, result) => callback(result.isOk ? accounts[result.selectedButtonIndex] : null));

    protected override void OnBuild()
    {
        base.OnBuild();
        foreach ((int index, Profile account) in Shown.accounts.Take(MostShown).Index())
            rows.With(Row(index, account, rows.Rect!.Size.X));
    }

    SceneObject Row(int index, Profile account, float width)
    {
        Image ground = Pieces.Shape($"Account{index}", Shapes.Ticket(Bite.Medium), Palette.PaperInset).Sized(width, 72);
        SceneObject face = Pieces.Shape("Face", Shapes.Pill, colors[index % colors.Length]).Sized(48, 48).At(0, 0.5f, 20).Object
            .With(Pieces.Icon("Account", size: 30));
        ground.Pressable().Clicked += () =>
        {
            SoundFx.Play(SelectSound);
            SelectButtonIndex = index;
            OnOk();
        };
        return ground.Object.With(
            face, Text.Row(account.name).AsName().Sized(width - 140, 26).At(0, 0.5f, 84, account.email.Length > 0 ? 10 : 0),
            Text.Caption(account.email).AsName().Sized(width - 140, 18).At(0, 0.5f, 84, -12),
            Pieces.Icon("ChevronRight", Palette.InkQuiet).At(1, 0.5f, -20));
    }
}

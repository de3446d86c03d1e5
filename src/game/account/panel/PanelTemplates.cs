/*
 * Registers the builders of the account popups under their template names. Chooser and Logout also
 * fill the fields that InfoLoginPopup and InfoLogoutPopup work with later: toggles, group, signs
 * and regularText. Those two arrays start with the maker and go on with the other platforms, and
 * must follow the order of ACCOUNT_LOGIN_TYPE, whose values are used as their indexes.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Accounts;

/// <summary>Builds the popups of linking, unlinking and signing out.</summary>
static class PanelTemplates
{
    const string Maker = "Quorva", MakerIcon = "star";

    /// <summary>
    /// The runtime calls this by itself before other code of the module is first used, so the
    /// templates exist before a popup is opened.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Popup.AddTemplate<InfoLoginPopup>("Custom/Popup_SelectAccount", PopupWidth.Medium, Chooser);
        Popup.AddTemplate<InfoLogoutPopup>("Custom/Popup_LogoutImg_2Btn", PopupWidth.Medium, Logout);
        Popup.AddTemplate<Popup>("Custom/Popup_2Text_2Btn", PopupWidth.Medium,
            static (frame, popup) => popup.WithMessage(frame, remarks: 1).WithButtons(frame, hasCancel: true));
        AddSign("QuorvaSign_Out", Maker, MakerIcon);
        foreach (string name in (string[])["Google", "Facebook", "Apple"])
        {
            // For Google this makes Custom/Popup_GoogleSign_Out, and the next line
            // Custom/Popup_GoogleSignState_1Btn.
            AddSign($"{name}Sign_Out", name, name);
            AddSign($"{name}SignState_1Btn", name, name);
        }

        static void AddSign(string name, string provider, string icon) =>
            Popup.AddTemplate<Popup>("Custom/Popup_" + name, PopupWidth.Medium, (frame, popup) =>
            {
                frame.InsertFirst(Sign(provider, icon, frame.InnerWidth, out _));
                popup.WithMessage(frame, remarks: 1).WithButtons(frame, hasCancel: false);
            });
    }

    static SceneObject Sign(string provider, string icon, float width, out Label name)
    {
        SceneObject disc = Pieces.Shape("Disc", Shapes.Pill, Palette.Blue).Sized(72, 72).At(0.5f, 1).Object
            .With(Pieces.Icon(icon, Palette.Paper, 40));
        name = Text.Row(provider, align: TextAlign.Center).Sized(width, 28).At(0.5f, 0);
        // The disc's 72 and the name's 28 leave 6 of the 106 between them.
        return Pieces.Box(provider, disc, name).Sized(width, 106).High(106);
    }

    static void Logout(PopupFrame frame, InfoLogoutPopup popup)
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        // The maker's label becomes regularText, so OnBuild can replace the name with the
        // signed-in text.
        popup.signs =
        [
            Sign(Maker, MakerIcon, frame.InnerWidth, out popup.regularText),
            .. SocialPlatform.Others.Select(platform => Sign(platform.Name, platform.Name, frame.InnerWidth, out _)),
        ];
        // Inserting each one first reverses their order, which doesn't show: OnBuild leaves at
        // most one sign active.
        Array.ForEach(popup.signs, frame.InsertFirst);
    }

    static void Chooser(PopupFrame frame, InfoLoginPopup popup)
    {
        popup.WithMessage(frame, remarks: 1).WithButtons(frame, hasCancel: true);
        SceneObject rows = Pieces.Column("Ways", 8).Sized(frame.InnerWidth, 0);
        popup.group = rows.Add<ToggleGroup>();
        // Position and index must agree: OnBuild finds a toggle by position, while the Toggle
        // event reports its index.
        popup.toggles =
        [
            Way(0, Maker, MakerIcon),
            .. SocialPlatform.Others.Select(platform => Way((int)platform.Kind, platform.Name, platform.Name)),
        ];
        // Relies on the tab's label being named "Text". OnBuild then writes the caller's text into
        // it.
        popup.regularText = popup.toggles[0].Object.FindComponent<Label>("Text")!;
        frame.Insert(rows);

        DisableToggle Way(int index, string name, string icon)
        {
            TicketTab tab = Tickets.Tab(name, icon, frame.InnerWidth).Named(name);
            Image cover = Pieces.Shape("Unchosen", Shapes.Pill, Palette.Paper).Sized(28, 28).MiddleAt(1, 0.5f, -32);
            // The cover comes after the check mark, at the same spot and larger (28 against 22),
            // so it can hide the mark.
            rows.With(tab.Object.With(Pieces.Icon("i-check", Palette.Marigold, 22).MiddleAt(1, 0.5f, -32), cover));
            tab.Group = popup.group;
            return tab.Object.Add(new DisableToggle { index = index, toggle = tab, disabledObj = cover.Object });
        }
    }
}

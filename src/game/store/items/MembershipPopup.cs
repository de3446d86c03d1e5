/*
 * Lays out one fixed-size tile per membership in a horizontal row inside a scrolling window. The
 * registered template creates the empty row, its window and the scroll box; OnBuild then fills the
 * row from the parameters and decides by its width whether it can be scrolled.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Stores;

/// <summary>The player's memberships side by side, and how many days each has left.</summary>
public sealed class MembershipPopup : Popup<MembershipPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>
        /// The arrays run in parallel: index i describes one membership in all three. The length of
        /// names drives the loop, so remainDays and iconPath need at least as many entries.
        /// </summary>
        public string[] names = [], remainDays = [];
        public WWWFile.DownloadPath?[] iconPath = [];
    }

    const float Width = 156, Height = 220, Gap = 12;

    SceneObject layout = null!;
    ScrollBox scroll = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        Shown.recycle = false;
        for (int i = 0; i < Shown.names.Length; i++)
        {
            RawImage icon = StoreTiles.Picture("Icon").MiddleAt(0.5f, 1, 0, -76);
            layout.With(Tickets.Tile(
                $"{i + 1}", Width, Height, icon,
                Text.Small(Shown.names[i], align: TextAlign.Center).Sized(Width - 16, 36).At(0.5f, 0, 0, 40),
                Text.Row(Shown.remainDays[i], Palette.Good, TextAlign.Center).Sized(Width - 16, 26).At(0.5f, 0, 0, 14)));
            icon.ShowFitted(Shown.iconPath[i], new Vector2(128));
        }

        // A tile takes 168 with its gap, and the gap after the last is dropped, so three tiles
        // need 492. A row that fits is stretched to the window's width and doesn't scroll.
        float needed = Shown.names.Length * (Width + Gap) - Gap, room = scroll.Object.Rect!.Size.X;
        layout.Sized(Math.Max(needed, room), Height).At(0, 0.5f);
        scroll.Enabled = needed > room;
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<MembershipPopup>(
        "Custom/Popup_Info_Membership", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.layout = Pieces.Row("Memberships", Gap);
        SceneObject window = Pieces.Box("Window", popup.layout).Sized(frame.InnerWidth - 32, Height);
        window.Add<RectMask>();
        window.Add<TouchArea>();
        popup.scroll = window.Add(new ScrollBox { Content = popup.layout.Rect, Horizontal = true, Vertical = false });
        frame.Insert(Spotlight.Stage(frame.InnerWidth, Height + 40, Spotlight.Light(240), window)).Buttons.Active = false;
    });
}

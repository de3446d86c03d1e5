/*
 * Lets the player try out a top and a bottom colour on a preview of the info card. Register builds
 * two halves, each a tab with a palette of swatches; a swatch that goes on recolours the card and
 * raises an event with its colour code. OnBuild marks the stored colours and opens the top half.
 * The popup stores nothing itself: OK raises Confirm, and the listener has to close the popup.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>The info card, and beside it a palette for its top and one for its bottom.</summary>
public sealed class ChangeInfoPopupColorPopup : Popup<ChangeInfoPopupColorPopup.Params>
{
    /// <summary>
    /// Four swatches and three gaps take 4 * 64 + 3 * 20 = 316 of the 376 units of SideWidth.
    /// </summary>
    const float Swatch = 64, SideWidth = 376;

    // All are dark enough for paper-coloured text.
    static readonly string[]
        topColors =
            ["000000", "2e4bc6", "c4243b", "0e7a66", "6a47c2", "b0246e", "9a5b00", "1f6f9e", "4a56c4", "7a2e4d", "3d6b1f", "566088"],
        bottomColors =
            ["000000", "1f2970", "5e1222", "084a3e", "3b2479", "5c1840", "4f3208", "123c58", "24308a", "40203a", "22401a", "2b3050"];

    public enum EVENT { ChangeMenuState, ChangeTopColor, ChangeBottomColor, Confirm }

    public new sealed class Params : Popup.Params
    {
        public InfoBasicView.Params? infoBasicParams;
        public string initTopColorCode = "", initBottomColorCode = "";
    }

    /// <summary>A tab and the swatches that it shows.</summary>
    public sealed record Half(TicketTab Tab, SceneObject Palette, Toggle[] Swatches, string[] Colors);

    public InfoBasicView infoBasic = null!;
    public Half top = null!, bottom = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<ChangeInfoPopupColorPopup>(
        "Custom/Popup_Info_ChangeColor", PopupWidth.Large, static (frame, popup) =>
    {
        popup.WithButtons(frame, hasCancel: true);
        frame.MessageBase.Active = false;
        SceneObject side = SceneObject.WithRect("Side").Sized(SideWidth, InfoBasicView.Height);
        ToggleGroup tabs = side.Add<ToggleGroup>();
        popup.infoBasic = InfoBasicView.Make();
        // The last two arguments tie a half to its part of the card: which event its swatches
        // raise and which refresh they call.
        popup.top = Make("Top", 0, topColors, EVENT.ChangeTopColor, popup.infoBasic.RefreshTopColor);
        popup.bottom = Make("Bottom", 1, bottomColors, EVENT.ChangeBottomColor, popup.infoBasic.RefreshBottomColor);
        side.With(popup.top.Tab, popup.bottom.Tab, popup.top.Palette, popup.bottom.Palette);
        frame.Insert(InfoPopup.Sections(frame, popup.infoBasic, tabs));

        Half Make(string name, int place, string[] colors, EVENT raised, Action<Color> preview)
        {
            SceneObject palette = Tickets.Tile("Palette" + name, SideWidth, InfoBasicView.Height - 68).At(0.5f, 0);
            palette.Add(new Grid { Columns = 4, CellSize = new Vector2(Swatch), Spacing = new Vector2(20, 32), Align = new Vector2(0.5f) });
            ToggleGroup group = palette.Add<ToggleGroup>();
            // Swatches keep the order of the colours, so Swatches[i] belongs to Colors[i]; Fill
            // relies on that.
            Toggle[] swatches = Array.ConvertAll(colors, code =>
            {
                Image disc = Pieces.Shape(code, Shapes.Pill, InfoCards.ToColor(code)), check = Pieces.Icon("i-check", Color.White, 32);
                disc.Touchable = true;
                palette.With(disc.Object.With(check));
                Toggle swatch = disc.Object.Add(new Toggle { TargetGraphic = disc, Mark = check, Group = group });
                // The swatch that goes off is ignored, or its old colour could overwrite the new
                // one in the preview and at the listener.
                swatch.Changed = isOn =>
                {
                    if (!isOn)
                        return;

                    preview(disc.Color);
                    popup.DoEvent(raised, code);
                };
                return swatch;
            });

            // Each tab is (376 - 12) / 2 = 182 wide. Place 0 puts it at the left end and place 1
            // at the right, which leaves 12 between them.
            TicketTab tab = Tickets.Tab("", width: (SideWidth - 12) / 2).Named("Tab" + name).At(place, 1);
            tab.Group = tabs;
            tab.Changed = isOn =>
            {
                // Runs for the tab that goes off as well, which hides its palette; the event is
                // raised just for the one that goes on.
                palette.Active = isOn;
                if (palette.Active)
                    popup.DoEvent(EVENT.ChangeMenuState, place);
            };
            return new Half(tab, palette, swatches, colors);
        }
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        // Must come before Fill: setting IsOn there can set off the swatches' Changed handlers,
        // and their events must not reach listeners from an earlier opening.
        Events = null;
        Fill(bottom, LocaleCodes.NEW_INFO_POP_CHANGE_POPUP_COLOR_BOTTOM, Shown.initBottomColorCode);
        Fill(top, LocaleCodes.NEW_INFO_POP_CHANGE_POPUP_COLOR_TOP, Shown.initTopColorCode);
        top.Tab.IsOn = true;
        // Both palettes are set directly, so that they are right even if the top tab was on
        // already and reports no change.
        top.Palette.Active = true;
        bottom.Palette.Active = false;
        // Comes after the swatches are set, as their handlers may have recoloured the card; it now
        // starts from the given parameters.
        infoBasic.Refresh(Shown.infoBasicParams);
        infoBasic.EditVisible = false;

        static void Fill(Half half, int name, string stored)
        {
            ((Label)half.Tab.Inked[0]).Text = Say(name);
            // Compares the colours that the codes stand for and not their texts. A stored colour
            // that is missing from the palette matches no swatch.
            for (int i = 0; i < half.Swatches.Length; i++)
                half.Swatches[i].IsOn = InfoCards.ToColor(half.Colors[i]) == InfoCards.ToColor(stored);
        }
    }

    /// <summary>The opener's handler makes the sound.</summary>
    protected override string OkSound => "";

    // The opener closes the popup once the server has stored the colours.
    protected override bool OnClickOverride(SceneObject? go)
    {
        // Leaving without OK closes the popup as usual. With OK, false keeps it open while the
        // listener stores the colours.
        if (!IsOK)
            return true;

        DoEvent(EVENT.Confirm, null);
        return false;
    }
}

/*
 * Builds the pane that sets a candidate card beside the selected one, and reports its three
 * buttons as view events. Build makes the view first because the buttons raise their events on it,
 * and adds it to the outer box last. Refresh passes on the state of the upgrade button alone; the
 * candidate is filled through Panel by the caller.
 */
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Cards.InvenPieces;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Cards;

/// <summary>The candidate to replace the selected card, and the buttons to accept or refuse it.</summary>
public sealed class InvenCardEquipView : View
{
    public enum EVENT { Cancel, Equip, Intensify }

    readonly ButtonEvent btnIntensify = ButtonEvent.Build(ButtonLook.Secondary, 240, 64);

    public InvenCardSelectView Panel { get; } = InvenCardSelectView.Build().Named("Candidate");

    public void Refresh(ButtonEvent.Params intensify) => btnIntensify.Refresh(intensify);

    internal static InvenCardEquipView Build()
    {
        var view = new InvenCardEquipView();
        view.btnIntensify.Button.Raising(view, EVENT.Intensify);
        SceneObject buttons = Row("Buttons", 16,
            TextButton("BtnCancel", ButtonLook.Secondary.OnNight, INVENTORY_INFO_BTN_CANCEL, 240, 64).Raising(view, EVENT.Cancel),
            view.btnIntensify,
            TextButton("BtnEquip", ButtonLook.Primary.OnNight, INVENTORY_INFO_BTN_EQUIP, 240, 64, "i-check").Raising(view, EVENT.Equip));
        // The box is 152 taller than the panel: 112 for the foot and 40 left between the two.
        return Box("Comparison",
            Picture("Light", Shapes.Glow).Sized(620, 560).MiddleAt(0.5f, 1, 116, -PanelHeight / 2),
            view.Panel.At(1, 1, -Edge),
            Shape("Arrow", Shapes.Pill, Palette.Marigold).Sized(44, 44)
                .MiddleAt(0.5f, 1, 0, -PanelHeight / 2).Object.With(Icon("ArrowRightBold")),
            NightPanel("Foot").Sized(816, 112).At(0.5f, 0).With(buttons.Filling(0, 4)))
                .Sized(Canvas.DesignSize.X, PanelHeight + 152).Add(view);
    }
}

/*
 * Builds the two batched scenes that answer to touches, one with buttons, checkboxes, switches and
 * scroll bars, the other with recycled lists. A scene makes its atlas first, since the sprites are
 * cut from it, then fills its panels and passes through Stage for a camera and a root. The small
 * builders return the finished component, so the caller only has to place it. What must wait until
 * the components have started goes into a GalleryStart, which runs it in its first late frame.
 */
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Desktop;

/// <summary>The scenes with controls that react to touches.</summary>
static partial class BatchedScenes
{
    static SceneObject Controls()
    {
        UIAtlas atlas = MakeAtlas();
        UIPanel panel = KitPieces.Panel("Panel");
        // The same button in three states: 0 stays at rest, 1 is shown pressed and 2 disabled. The
        // last two are set through GalleryStart, so that the button's own start does not undo
        // them.
        for (int i = 0; i < 3; i++)
        {
            UISprite pause = KitPieces.Sprite(atlas, "pause", -440 + i * 90, 200).Touchable();
            UIButton button = pause.Object.Add<UIButton>();
            panel.Object.With(pause);
            if (i == 1)
                pause.Object.Add(new GalleryStart(() => button.PressColor(true)));
            else if (i == 2)
                pause.Object.Add(new GalleryStart(() => button.isEnabled = false));
        }

        // Gives a checked and an unchecked box, then a checked and an unchecked radio button: i =
        // 2 is even and above 1, so it is both checked and radio.
        for (int i = 0; i < 4; i++)
            panel.Object.With(Checkbox(atlas, i % 2 == 0, isRadio: i > 1).PlacedAt(-60 + i * 70, 200));

        for (int i = 0; i < 2; i++)
            panel.Object.With(Switch(atlas, i == 0).PlacedAt(300 + i * 150, 200));

        for (int i = 0; i < 3; i++)
        {
            UIScrollBar bar = ScrollBar(atlas, 400, 0.25f);
            // The division is by a float, so the bars stand at 0, 0.5 and 1. With whole numbers
            // the middle one would be 0 as well.
            bar.scrollValue = i / 2f;
            panel.Object.With(bar.PlacedAt(-460, 60 - i * 50));
        }

        // A gem to be dragged about within a field.
        UISprite field = KitPieces.Sprite(atlas, "plain", 280, -60, new Vector2(400, 260), depth: -1);
        field.color = Palette.Night;
        UISprite gem = KitPieces.Sprite(atlas, "gem-gold", 600, 0).Touchable();
        gem.Object.Add(new UIDragAndDrop { Bounds = field.Transform });
        return Stage("Controls", atlas, panel.Object.With(field, gem));
    }

    static UICheckbox Checkbox(UIAtlas atlas, bool isChecked, bool isRadio)
    {
        UISprite mark = KitPieces.Sprite(atlas, "mark", depth: 1), box = KitPieces.Sprite(atlas, "box");
        SceneObject checkbox = new SceneObject("Checkbox").With(box, mark);
        // Neither sprite is made touchable, so the checkbox carries the collider itself. 44 by 44
        // is the size at which the atlas draws box and mark.
        checkbox.Add(new BoxCollider { Size = new Vector3(44, 44, 0) });
        return checkbox.Add(new UICheckbox { checkSprite = mark, startsChecked = isChecked, option = isRadio });
    }

    static UISwitch Switch(UIAtlas atlas, bool isOn)
    {
        UISprite track = KitPieces.Sprite(atlas, "track"), knob = KitPieces.Sprite(atlas, "knob", depth: 1).Touchable();
        UICheckbox state = new SceneObject("State").Add(new UICheckbox { startsChecked = isOn });
        var way = new SceneObject("Way");
        // The way has no sprite. Its scale alone gives the drag its bounds: 112 wide, 8 less than
        // the track's 120, and as high as the track.
        way.Transform.LocalScale = new Vector3(112, 48, 1);
        UIDragAndDrop drag = knob.Object.Add(new UIDragAndDrop { Bounds = way.Transform, UseY = false });
        return new SceneObject("Switch").With(track, way, knob, state).Add(new UISwitch { Chk = state, Button = drag });
    }

    /// <summary>
    /// Both lengths need a bar of that name in the atlas, which has 100, 180, 400 and 600. A length
    /// of 400 with a part of 0.25 asks for bar-400 and bar-100, and 600 with 0.3 for bar-600 and
    /// bar-180. A new combination needs its pills in MakeAtlas first.
    /// </summary>
    static UIScrollBar ScrollBar(UIAtlas atlas, float length, float thumbPart)
    {
        UISprite track = KitPieces.Sprite(atlas, Bar(length)), thumb = KitPieces.Sprite(atlas, Bar(length * thumbPart), depth: 1);
        // Track and thumb both hang by their left edge, so they begin at the same point. PlacedAt
        // therefore sets the left end of the bar: one of 400 placed at -460 ends at -60.
        track.pivot = UIWidget.Pivot.Left;
        thumb.pivot = UIWidget.Pivot.Left;
        track.color = Palette.Night;
        thumb.color = Palette.Marigold;
        return new SceneObject("ScrollBar").With(track.Touchable(), thumb.Touchable())
            .Add(new UIScrollBar { background = track, foreground = thumb, barSize = thumbPart });
    }

    static SceneObject Lists()
    {
        UIAtlas atlas = MakeAtlas();
        SceneObject scene = Stage("Lists", atlas);
        UIDraggableCircularPanel.LIST_ALGORITHM[] forms = Enum.GetValues<UIDraggableCircularPanel.LIST_ALGORITHM>();
        // A list is 150 high and the next one starts 170 lower, which leaves 20 between them.
        for (int i = 0; i < forms.Length; i++)
            scene.With(List(atlas, forms[i]).PlacedAt(0, 180 - i * 170));

        return scene;
    }

    static UIDraggableCircularPanel List(UIAtlas atlas, UIDraggableCircularPanel.LIST_ALGORITHM form)
    {
        UIPanel panel = KitPieces.Panel(form.ToString());
        panel.clipping = UIDrawCall.Clipping.SoftClip;
        panel.clipRange = new Vector4(0, 0, 700, 150);
        panel.clipSoftness = new Vector2(30, 0);
        var slots = new SceneObject("Slots");
        // Seven slots serve twenty items. The view of 700 holds 5.8 items of 120, and part way
        // through a scroll up to seven of them can show at once.
        for (int i = 0; i < 7; i++)
        {
            UISprite ground = KitPieces.Sprite(atlas, "gem-mint", size: new Vector2(110, 46)).Touchable();
            ground.Object.Add<UIDraggableCircularPanelContents>();
            UINumber number = KitPieces.Number(atlas, "score-", 2, UINumber.PivotType.Center);
            number.Transform.LocalScale = new Vector3(0.5f, 0.5f, 1);
            slots.With(new SceneObject(i.ToString()).With(ground, number.PlacedAt(0, -42)));
        }

        // The view's left edge is at -350. Half an item further in, at -290, lies the middle of
        // the first one.
        slots.Transform.LocalPosition = new Vec3(-290, 20);
        UIScrollBar bar = ScrollBar(atlas, 600, 0.3f);
        UIDraggableCircularPanel list = panel.Object.With(slots, bar.PlacedAt(-300, -65)).Add(new UIDraggableCircularPanel
        {
            BasePositionTransfrom = slots.Transform, ListAlgorithm = form, ViewSize = 700, ItemSize = 120, ScrollBar = bar,
        });
        // Fills a slot again for the item it now stands for. Index 0 shows 1 in mint, and index 4
        // shows 5 in coral, since 4 % 3 = 1. The handler must be set before SetItemCount runs
        // below.
        list.OnEventUpdateData = e =>
        {
            e.dpo!.GetInTree<UINumber>(includeInactive: true)!.Value = (uint)e.offsetIndex + 1;
            // Takes the first sprite the search finds, which has to be the ground. Keep the ground
            // before the number in the slot, as the number may bring sprites of its own.
            e.dpo.GetInTree<UISprite>(includeInactive: true)!.spriteName = gems[e.offsetIndex % 3];
        };
        list.Object.Add(new GalleryStart(() => list.SetItemCount(20, 250, forceUpdate: true)));
        return list;
    }
}

/// <summary>Runs an action once, after everything around it has started.</summary>
sealed class GalleryStart(Action action) : Component, ILateFrame
{
    bool isDone;

    public void LateFrame()
    {
        if (isDone)
            return;

        // Set before the call, so an action that throws is not tried again in the next frame.
        isDone = true;
        action();
    }
}

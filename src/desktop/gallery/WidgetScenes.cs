/*
 * Builds scenes of the widgets that screens use on top of the style kit, from expanding buttons to
 * accordions. Most of them start from Paper, which lays a light ground, and add their pieces with
 * On. Widgets that can only be set once they have started get a GalleryStart, which acts in the
 * first late frame. Where a scene has a host called Routines, it is put inside the scene, so the
 * browser destroys it along with the rest.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Ui;
using Glimmerix.Util;

namespace Glimmerix.Desktop;

/// <summary>What screens are made of beyond the style kit: numbers, titles, switches, wheels.</summary>
static class WidgetScenes
{
    [ModuleInitializer]
    internal static void Register()
    {
        Templates.Add("Gallery/ExpandButtons", ExpandButtons);
        Templates.Add("Gallery/NumberBoxes", NumberBoxes);
        Templates.Add("Gallery/Titles", Titles);
        Templates.Add("Gallery/Toggles", Toggles);
        Templates.Add("Gallery/Pickers", Pickers);
        Templates.Add("Gallery/Particles", Particles);
        Templates.Add("Gallery/Accordions", Accordions);
    }

    /// <summary>
    /// The ground goes in first and the pieces after it, so they are drawn over it. Callers may
    /// pass none and add theirs to the box later.
    /// </summary>
    static SceneObject Paper(string name, params ReadOnlySpan<SceneObject> pieces) =>
        Pieces.Box(name, Pieces.Picture("Paper", null, Palette.Paper).Filling()).Filling().With(pieces);

    static SceneObject ExpandButtons()
    {
        SceneObject scene = Paper("ExpandButtons");
        // A row for each of the button types 0 to 5, 95 apart. There are four kinds of price, so
        // types 4 and 5 use kinds 0 and 1 again.
        for (int i = 0; i < 6; i++)
        {
            var type = (ExpandButton.ButtonType)i;
            ExpandButton priced = Widgets.Expand(type, "Refill", icon: null, (ExpandButton.PriceType)(i % 4));
            ExpandButton disabled = Widgets.Expand(type, "Locked", "i-lock");
            // Rows 1 and 5 get the long price, which shows how a button copes with a wide amount.
            priced.Price = i % 4 == 1 ? "1,234,567" : "30";
            disabled.Interactable = false;
            scene.With(
                Widgets.Expand(type, "Play").On(150, 70 + i * 95), Widgets.Expand(type, "Songs", "i-play").On(420, 70 + i * 95),
                priced.On(690, 70 + i * 95), disabled.On(960, 70 + i * 95));
        }

        return scene;
    }

    static SceneObject NumberBoxes()
    {
        SceneObject scene = Paper("NumberBoxes");
        // From a single digit up to seven, the full number of places the box is made with. Across
        // go the three alignments, so a column differs only in its value.
        uint[] values = [0, 250, 48235, 1482350];
        for (int i = 0; i < 3; i++)
        {
            for (int j = 0; j < values.Length; j++)
            {
                NumberBox box = Widgets.Number(7, 34, Palette.Ink, align: (AlignedBox.ALIGN)i);
                box.SetValue(values[j]);
                scene.With(Pieces.Shape("Ground", Shapes.Ticket(Bite.Small), Palette.PaperInset).Sized(220, 56)
                    .Object.With(box.MiddleAt(0.5f, 0.5f)).On(200 + i * 360, 100 + j * 100));
            }
        }

        return scene;
    }

    static SceneObject Titles()
    {
        SceneObject scene = Paper("Titles");
        // One title that is short, one of middle length, and one too long for the width of 360,
        // which has to flow.
        string[] titles = ["Comet", "Elevator to Saturn", "Elevator to Saturn, with everybody who missed the last one home"];
        for (int i = 0; i < titles.Length; i++)
        {
            FlowTitle title = Widgets.Title(360, 40, Text.Header(align: i == 1 ? TextAlign.Center : TextAlign.Left));
            // Set before the text, so the flow does not begin with the usual wait.
            title.waitTime = 0;
            title.SetText(titles[i]);
            scene.With(Pieces.Shape("Ground", Shapes.Ticket(Bite.Medium), Palette.PaperInset).Sized(400, 64)
                .Object.With(title.MiddleAt(0.5f, 0.5f)).On(300, 100 + i * 100));
        }

        return scene;
    }

    static SceneObject Toggles()
    {
        ButtonToggle off = Widgets.Slide("Equipped", "Equip"), on = Widgets.Slide("Equipped", "Equip");
        on.Setup(true, onText: null, offText: null);
        SceneObject host = new("Routines");
        // One host carries the task manager and the group that the three choices below share.
        host.Add<CoroutineTaskManager>();
        ToggleGroup group = host.Add<ToggleGroup>();
        SceneObject scene = Paper("Toggles", host, off.On(200, 100), on.On(460, 100));
        string[] choices = ["Guest", "Mail", "Phone"];
        for (int i = 0; i < choices.Length; i++)
            scene.With(Widgets.Choice(i, choices[i], group).On(200 + i * 220, 220));

        // Picks the second DisableToggle in the order of the tree, so this has to follow the loop.
        // One more of them placed earlier in the scene would shift the choice.
        scene.GetAllInTree<DisableToggle>(includeInactive: true)[1].isOn = true;
        return scene;
    }

    static SceneObject Pickers()
    {
        var picker = PickerView.Make();
        // Both calls wait until the picker has started. They run one after the other in the same
        // frame, so what is seen is the state after the second, which passes neither values nor a
        // first text.
        picker.Object.Add(new GalleryStart(() =>
        {
            picker.Refresh(["2009", "2010", "2011", "2012", "2013", "2014"], closeCallback: null, "2012", "Choose");
            picker.Refresh(args: null, closeCallback: null, initText: null, "Choose");
        }));
        return Pieces.Box("Pickers", picker.On(300, 250)).Filling();
    }

    static SceneObject Particles()
    {
        SceneObject host = new("Routines");
        // The sparks share the scene with a task manager of its own, placed before them in the
        // box.
        host.Add<CoroutineTaskManager>();
        return Pieces.Box("Particles", Scenery.DuskSky(), host, Widgets.Sparks(600, 300).On(568, 320)).Filling();
    }

    static SceneObject Accordions()
    {
        UIAccordion guide = Widgets.Accordion(400, [.. ((string[])["Cards", "Play", "Store"]).Select(Chapter)]);
        // Index 1 is the chapter "Play". It is opened only after the start, so the picture shows
        // an open entry between two closed ones.
        UIAccordionElement second = guide.Object.GetAllInTree<UIAccordionElement>(includeInactive: true)[1];
        guide.Object.Add(new GalleryStart(() => second.IsOn = true));
        // On would hold the accordion by its middle, and its top would shift when an entry opens.
        // It is placed from the upper left corner instead.
        return Paper("Accordions", guide.At(0, 1, 100, -60));

        static UIAccordionElement Chapter(string title) => Widgets.Entry(title, 400, Line("How to begin"), Line("What is rare"));

        // The height is given twice, once as the text's own size and once for the column it is
        // stacked in, so both must stay alike.
        static SceneObject Line(string text) => Text.Small(text).Sized(360, 32).Object.High(32);
    }
}

/*
 * Builds scenes of the engine's images, masks, layouts, a recycling list and clips.
 * GalleryScene.Open makes a canvas with a camera and puts the scene in it, so the builders here
 * only return a box that fills it. Pieces are placed by their middle with On, counted from the
 * upper left corner. The list and the clips go on working once the scene is open; the others stand
 * still.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Engine;
using Glimmerix.Ui;

namespace Glimmerix.Desktop;

/// <summary>The engine's own controls, as plain as they come.</summary>
static class EngineScenes
{
    /// <summary>
    /// A name must not begin with Kit here, or GalleryScene.Open would leave out the canvas that
    /// these scenes need.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Templates.Add("Gallery/Images", Images);
        Templates.Add("Gallery/Masks", Masks);
        Templates.Add("Gallery/Layouts", Layouts);
        Templates.Add("Gallery/List", List);
        Templates.Add("Gallery/Clips", Clips);
    }

    static SceneObject Images()
    {
        SceneObject scene = Pieces.Box("Images").Filling();
        Sprite star = VectorArt.Icon("star", 96);
        // An area of 200 by 100 is no whole multiple of the 32 the icon is made at, so the tiles
        // at the edge are cut.
        Image tiled = Pieces.Picture("Tiled", VectorArt.Icon("i-heart", 32), Palette.Coral).Sized(200, 100);
        tiled.Kind = ImageKind.Tiled;
        scene.With(
            Named("Simple", Pieces.Picture("Star", star, Palette.Marigold)).On(110, 100),
            Named("Sliced", Pieces.Shape("Ticket", Shapes.Ticket(Bite.Large), Palette.Paper).Sized(200, 100)).On(320, 100),
            Named("Tiled", tiled).On(560, 100));

        // One amount for every method, so only the way of filling differs. The method's number
        // sets the column: number 2 stands at 140 + 2 * 210 = 560.
        foreach (FillMethod method in Enum.GetValues<FillMethod>())
        {
            Image filled = Pieces.Picture("Filled", Shapes.Pill, Palette.Mint).Sized(120, 120);
            filled.Kind = ImageKind.Filled;
            filled.FillMethod = method;
            filled.FillAmount = 0.65f;
            scene.With(Named(method.ToString(), filled).On(140 + (int)method * 210, 330));
        }

        return scene;
    }

    static SceneObject Masks()
    {
        // Builds one window and leaves the kind of mask to the caller. The disc is put 60 to the
        // right of the middle and 50 below it, so it runs over the window's edge and there is
        // something to cut.
        SceneObject Cut(string name, Action<SceneObject> mask)
        {
            Image window = Pieces.Shape("Window", Shapes.Pill, Palette.SurfaceRaised).Sized(260, 260);
            mask(window.Object);
            window.Object.With(Scenery.SplitDisc(150, Palette.Coral, Palette.Marigold).MiddleAt(0.5f, 0.5f, 60, -50));
            return Named(name, window);
        }

        return Pieces.Box("Masks",
            Cut("Rectangle", static window => window.Add<RectMask>()).On(200, 220),
            Cut("Soft edges", static window => window.Add<RectMask>().Softness = new Vector2(60)).On(568, 220),
            Cut("Shape", static window => window.Add<ShapeMask>()).On(936, 220)).Filling();
    }

    static SceneObject Layouts()
    {
        // The widths go 80, 100, 60 and round again, for 1, 2, 3 and so on. Five stones and four
        // gaps of 12 take 468 of the row's 500, and 348 of the column's 360.
        static SceneObject Stone(int number) => Tickets.Tile($"Stone{number}", 60 + number % 3 * 20, 60,
            Text.Number(number.ToString(), 20, align: TextAlign.Center).Filling());

        static SceneObject Filled(SceneObject group, int count)
        {
            for (int i = 1; i <= count; i++)
                group.With(Stone(i));

            return group;
        }

        // Four cells of 80 and three gaps of 12 make 356, so four fit into 360. Eleven stones then
        // fill two rows and three places of a third.
        SceneObject cells = SceneObject.WithRect("Grid").Sized(360, 300);
        Grid grid = cells.Add<Grid>();
        (grid.CellSize, grid.Spacing) = (new Vector2(80, 60), new Vector2(12));
        return Pieces.Box("Layouts",
            Filled(Pieces.Row("Row", 12).Sized(500, 80), 5).On(300, 100),
            Filled(Pieces.Column("Column", 12).Sized(140, 360), 5).On(640, 250),
            Filled(cells, 11).On(920, 210)).Filling();
    }

    static SceneObject List()
    {
        SceneObject frame = Pieces.Shape("Frame", Shapes.Ticket(Bite.Large), Palette.SurfaceRaised).Sized(620, 520);
        // Insets of 24 leave 572 of the frame's 620, the width the rows are made with. The height
        // left is 480, room for six rows of 72 with their gaps of 8. Change these numbers
        // together.
        SceneObject scroller = SceneObject.WithRect("Scroller").Filling(24, 20, 24, 20);
        scroller.Add<RectMask>();
        scroller.Add<TouchArea>();
        RecyclingList list = scroller.Add<RecyclingList>();
        (list.Spacing, list.Source) = (8, new Thousand(frame));
        // Waits for the first late frame, when the list has started. Its source is already set by
        // then.
        frame.Add(new GalleryStart(() => list.Reload(0)));
        return Pieces.Box("List", frame.With(scroller).On(568, 320)).Filling();
    }

    static SceneObject Clips()
    {
        SceneObject scene = Pieces.Box("Clips").Filling();
        (string Name, Easing Easing)[] ways =
            [("Linear", Easing.Linear), ("In", Easing.In), ("Out", Easing.Out), ("InOut", Easing.InOut), ("Overshoot", Easing.Overshoot)];
        for (int i = 0; i < ways.Length; i++)
        {
            // The ball moves from 0.2 to 1.4 seconds of 1.6, so it rests for 0.2 at either end,
            // and for 0.4 where the clip turns back. At 330 from the middle its edge is at 350,
            // and the track ends at 360. "Ball" must be the name of the track's child, as the clip
            // finds it by that.
            Clip clip = new Clip(ways[i].Name, 1.6f, ClipWrap.PingPong)
                .Move("Ball", (0.2f, new Vector2(-330, 0), ways[i].Easing), (1.4f, new Vector2(330, 0)))
                .Recolor("Ball", (0.2f, Palette.Mint), (1.4f, Palette.Coral));
            SceneObject track = Pieces.Shape("Track", Shapes.Pill, Palette.SurfaceRaised).Sized(720, 40).Object
                .With(Pieces.Shape("Ball", Shapes.Pill, Palette.Mint).Sized(40, 40));
            ClipPlayer player = track.Add<ClipPlayer>().Add(clip);
            player.PlaysAutomatically = true;
            scene.With(track.On(660, 100 + i * 100), Text.Row(ways[i].Name, Palette.Paper).Sized(180, 40).On(180, 100 + i * 100));
        }

        return scene;
    }

    static SceneObject Named(string name, Image piece)
    {
        // Reads the size as it is now, so a piece has to be sized before it is named. The box
        // takes that same size, so On centres the piece itself; the caption hangs below and does
        // not count.
        Vector2 size = piece.Object.Rect!.Size;
        return Pieces.Box(name, piece, Text.Small(name, Palette.Paper, TextAlign.Center).Sized(200, 24).MiddleAt(0.5f, 0, 0, -24))
            .Sized(size.X, size.Y);
    }

    sealed class NumberedRow : ListCell
    {
        public required Label Title { get; init; }

        public override void RefreshCellView() => Title.Text = $"Row {DataIndex + 1}";
    }

    /// <summary>
    /// Answers the list with fixed numbers and no stored data: 1000 rows of 72 and 999 gaps of 8
    /// come to 79,992. The rows are copies of one template.
    /// </summary>
    sealed class Thousand : IListSource
    {
        readonly NumberedRow template;

        public Thousand(SceneObject home)
        {
            // The template hangs in the frame, outside the scroller, and is switched off below, so
            // it is not seen as a row itself.
            template = Templates.Make(static () =>
            {
                Label title = Text.Row().Sized(300, 30).At(0, 0.5f, 24);
                return Tickets.Row("Row", 572, title).Add(new NumberedRow { Title = title }).Object;
            }, home.Transform).Get<NumberedRow>()!;
            template.Object.Active = false;
        }

        public int GetNumberOfCells(RecyclingList list) => 1000;
        public float GetCellViewSize(RecyclingList list, int dataIndex) => 72;

        public ListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
        {
            NumberedRow row = list.Take(template);
            row.RefreshCellView();
            return row;
        }
    }
}

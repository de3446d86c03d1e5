/*
 * Times two pieces of interface work and holds their medians against the length of a frame.
 * Measure runs an action for one set of rounds that is thrown away and then for a second that
 * counts. BusyInterface supplies both actions on one shared scene: it is the data source of its
 * own list, and builds rows and popups from templates. Both actions end with Step and
 * Renderer.Finish, so layout and drawing are part of the time.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>Opening a popup and scrolling a long list, with their texts painted before, each against the 16 ms of a frame.</summary>
public static class InterfaceBenchmark
{
    const int Rounds = 100;
    const double FrameMilliseconds = 1000.0 / Frame.PerSecond;

    public static List<Measured> Run()
    {
        using var screen = new BusyInterface();
        return [Measure("popup of 60 objects opens", screen.OpenPopup), Measure("list of 1,000 rows scrolls by two", screen.ScrollList)];
    }

    static Measured Measure(string name, Action work)
    {
        // The first rounds paint the texts and let the compiler finish.
        Timing.Median(Rounds, work);
        double median = Timing.Median(Rounds, work);
        return Measured.OfLimit(name, median, FrameMilliseconds);
    }

    sealed class BusyInterface : Studio, IListSource
    {
        static readonly TextStyle style = new() { Size = 17, Weight = 700, Ellipsis = true };

        readonly RecyclingList list;
        readonly Line template;
        SceneObject? popup;

        sealed class Line : ListCell
        {
            public required Label Title { get; init; }
            /// <summary>
            /// Only 20 different titles exist, row 20 showing "Song 0" again, so the warm-up rounds
            /// can meet every text and scrolling is timed without painting new ones.
            /// </summary>
            public override void RefreshCellView() => Title.Text = $"Song {DataIndex % 20}";
        }

        public BusyInterface()
        {
            var scroller = SceneObject.WithRect("Scroller", Sheet.Transform);
            scroller.Rect!.Place(new Vector2(0, 0.5f), Vector2.Zero, new Vector2(400, 600));
            scroller.Add<RectMask>();
            list = scroller.Add<RecyclingList>();
            template = Templates.Make(BuildLine, Sheet.Transform).Get<Line>()!;
            // The template only serves to be copied by Take and must not show up as a row itself.
            template.Object.Active = false;
            // GetCellView needs the template, so it is made before the list gets its source and
            // reloads.
            list.Source = this;
            list.Reload();
        }

        int IListSource.GetNumberOfCells(RecyclingList scroller) => 1000;
        float IListSource.GetCellViewSize(RecyclingList scroller, int dataIndex) => 44;

        ListCell IListSource.GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
        {
            Line line = scroller.Take(template);
            line.RefreshCellView();
            return line;
        }

        public void ScrollList()
        {
            // Moves on by two rows of 44; the remainder brings the position back towards the
            // start, so any number of rounds can run.
            list.ScrollPosition = (list.ScrollPosition + 88) % list.ScrollSize;
            Step();
            Renderer.Finish();
        }

        public void OpenPopup()
        {
            // There is no popup in the first round. Later the old one goes at once, so popups do
            // not pile up, and its removal counts in the measured time.
            popup?.DestroyNow();
            popup = Templates.Make(BuildPopup, Sheet.Transform);
            Step();
            Renderer.Finish();
        }

        static SceneObject BuildLine()
        {
            var line = SceneObject.WithRect("line");
            line.Add<Image>().Color = new Color(0.2f, 0.3f, 0.6f);
            line.Add<Button>();
            // The title starts empty and gets its text from RefreshCellView, once the line stands
            // for a row.
            line.Add(new Line { Title = AddLabel(line, "") });
            return line;
        }

        static SceneObject BuildPopup()
        {
            var popup = SceneObject.WithRect("popup");
            popup.Rect!.Resize(500, 500);
            popup.Add<Image>();
            Column column = popup.Add<Column>();
            column.Sizes = Axes.Both;
            // Twelve rows of five objects (row, two labels, button and its label) make the 60 of
            // the benchmark's name, besides the popup itself.
            for (int i = 0; i < 12; i++)
            {
                var row = SceneObject.WithRect("row", popup.Transform);
                row.Add<Image>().Color = Color.Black;
                row.Add<Row>().Sizes = Axes.Both;
                AddLabel(row, $"Title {i}");
                AddLabel(row, $"Value {i}");
                var button = SceneObject.WithRect("button", row.Transform);
                button.Add<Image>();
                button.Add<Button>();
                button.Add<LayoutElement>().Height = 30;
                AddLabel(button, "OK");
            }

            return popup;
        }

        /// <summary>
        /// Gives the labels of rows and popups one common style object and stretches them over
        /// their parent.
        /// </summary>
        static Label AddLabel(SceneObject parent, string text)
        {
            Label label = SceneObject.WithRect("text", parent.Transform).Add<Label>();
            label.Object.Rect!.Fill();
            (label.Style, label.Text) = (style, text);
            return label;
        }
    }
}

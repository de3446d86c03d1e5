/*
 * Lays out one emblem with its new grade for each upgraded group, in a row that scrolls sideways
 * when it is wider than the stage. Register builds the frame once as a template, and OnBuild
 * replaces the entries for each showing. The popup knows only their number: the opener's callback
 * fills each entry, for which GradeUpView.Set picks the grade and starts the animation.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>Shows the groups of the card book that have reached a new grade, side by side. If there are too many, they scroll.</summary>
public sealed class GradeUpPopup : Popup<GradeUpPopup.Params>
{
    const float StageHeight = 236, Interval = 156, Margin = 16;

    public new sealed class Params : Popup.Params
    {
        public int itemCount;

        /// <summary>Fills one entry. It gets the entry's index and its object.</summary>
        public Action<Popup, int, SceneObject>? createItemCallback;
    }

    public ScrollBox entries = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<GradeUpPopup>(
        "Custom/Popup_CardBook_GradeUp", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: false);
        SceneObject row = Pieces.Box("Entries").At(0, 0.5f);
        SceneObject stage = Spotlight.Stage(frame.InnerWidth, StageHeight, Spotlight.Light(150), row);
        stage.Get<Image>()!.Touchable = true;
        popup.entries = stage.Add(new ScrollBox { Content = row.Rect, Vertical = false });
        frame.InsertFirst(stage);
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        RectTransform row = entries.Content!;
        // Entries from an earlier showing have to go first, or they would lie among the new ones.
        foreach (GradeUpView earlier in row.Object.GetAllInTree<GradeUpView>())
            earlier.Object.DestroyNow();

        // Five entries need 5 * 156 + 2 * 16 = 812. The row is never narrower than the visible
        // part, so a few entries stay centred in it.
        float needed = Shown.itemCount * Interval + 2 * Margin, room = entries.Viewport!.Size.X;
        row.Place(new Vector2(0, 0.5f), default, new Vector2(Math.Max(needed, room), StageHeight));
        entries.Horizontal = needed > room;
        for (int i = 0; i < Shown.itemCount; i++)
        {
            // Centres the entries around the middle of the row: four of them are at -234, -78, 78
            // and 234. Dividing by 2f keeps the half step of an even count.
            SceneObject entry = Templates.Make(GradeUpView.Build, row).MiddleAt(0.5f, 0.5f, (i - (Shown.itemCount - 1) / 2f) * Interval);
            entry.Name = $"{i}";
            Shown.createItemCallback?.Invoke(this, i, entry);
        }
    }
}

/// <summary>A group's emblem with its new grade.</summary>
public sealed class GradeUpView : View
{
    /// <summary>
    /// The grade stays invisible for half a second, then appears at 2.4 times its size, drops to
    /// 0.92 and settles at 1.
    /// </summary>
    static readonly Clip stamps = new Clip("GradeUp", 1).Lands("Emblem")
        .Scale("Grades", (0, 0, Easing.Hold), (0.5f, 2.4f, Easing.In), (0.7f, 0.92f, Easing.Out), (0.85f, 1));

    public required Emblem emblem;

    /// <summary>One object for each grade, from C to R.</summary>
    public required SceneObject[] grades;
    public required ClipPlayer animation;

    internal static SceneObject Build()
    {
        Emblem emblem = Faces.Emblem(132, 132).MiddleAt(0.5f, 0.5f, 0, 20);
        // The index of each object is the number of its grade, which Set relies on.
        SceneObject[] grades = [.. Enumerable.Range(0, (int)CardGrade.R + 1).Select(static grade => Marks.Grade(grade, 68))];
        SceneObject entry = Pieces.Box("Entry", emblem, Pieces.Box("Grades", grades).MiddleAt(0.5f, 0.5f, 0, -58));
        return entry.Add(new GradeUpView { emblem = emblem, grades = grades, animation = entry.Plays(stamps, atOnce: false) }).Object;
    }

    /// <summary>
    /// A grade outside the array hides all grade marks. The animation starts last, when emblem and
    /// grade have been chosen.
    /// </summary>
    public void Set(WWWFile.DownloadPath? emblemPath, int grade)
    {
        emblem.UpdateEmblem(emblemPath);
        for (int i = 0; i < grades.Length; i++)
            grades[i].Active = i == grade;
        animation.Play();
    }
}

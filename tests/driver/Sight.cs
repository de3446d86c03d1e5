using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Tests;

/// <summary>Something that takes a finger, and a pixel at which a finger reaches it.</summary>
readonly record struct Spot(SceneObject Control, Vector2 Place);

/// <summary>What a player can read and reach on the screen, on canvases and in the kit alike.</summary>
static class Sight
{
    // Where a finger tries, in parts of a thing's area: its middle may be covered or cut off.
    static readonly Vector2[] tries =
        [new(0.5f, 0.5f), new(0.15f, 0.5f), new(0.85f, 0.5f), new(0.5f, 0.15f), new(0.5f, 0.85f), new(0.05f, 0.05f), new(0.95f, 0.95f)];

    /// <summary>All labels on the screen, also those behind a popup.</summary>
    public static IEnumerable<Label> Labels => World.FindAll<Label>().Where(static label => label.Text.Length > 0 && IsSeen(label));

    /// <summary>Everything that a finger can press now.</summary>
    public static IEnumerable<Spot> Controls =>
        World.FindAll<Component>().Where(static part => part is IPointerClick or IPointerDown or BoxCollider)
            .Select(static part => part.Object).Distinct().Select(Reach).OfType<Spot>();

    /// <summary>The open popup that a finger reaches: a question about the connection stands before newer ones.</summary>
    public static App.Popup? FrontPopup =>
        Controls.Select(static spot => spot.Control.GetInParents<App.Popup>()).FirstOrDefault(static popup => popup is { IsOpened: true });

    public static Spot[] ControlsOf(SceneObject whole) => [.. Controls.Where(spot => spot.Control.Transform.IsBelow(whole.Transform))];

    /// <summary>Everything that a finger can drag now.</summary>
    public static IEnumerable<Spot> Draggables =>
        World.FindAll<Component>().Where(static part => part is IDrag and not InputBox && part.IsLive)
            .Select(static part => Try(part.Object, place => TouchTest.Find(place, out _)?.Transform.IsBelow(part.Transform) == true
                ? part.Object
                : null))
            .OfType<Spot>();

    public static bool IsSeen(Graphic graphic) =>
        graphic.IsLive && graphic.Color.A * graphic.Tint.A * CanvasGroup.AlphaAt(graphic.Transform) > 0
        && AreaOf(graphic.Object).Overlaps(new Rect(0, 0, Screen.Width, Screen.Height)) && !IsScenery(graphic);

    /// <summary>Whether this is part of a scene behind a popup, which is seen only dimly and not meant to be read.</summary>
    static bool IsScenery(Graphic graphic) =>
        App.SceneControl.IsHideScene && App.SceneControl.SceneObject.Live() is { } scene && graphic.Transform.IsBelow(scene.Transform);

    /// <summary>
    /// The controls that a word means, the likeliest first: those with this very text, those of this name, those with a text that holds it.
    /// A name may begin with the names of what it lies in: "Deck/Slot2".
    /// </summary>
    public static IEnumerable<Spot> Find(string what)
    {
        List<Label> labels = [.. Saying(what)];
        return labels.Where(label => IsWhole(label.Text, what)).Select(static label => label.Object)
            .Concat(Named(what))
            .Concat(labels.Select(static label => label.Object))
            .Select(Reach).OfType<Spot>().DistinctBy(static spot => spot.Control);
    }

    /// <summary>The labels that hold a text. English words are found in the game's language too.</summary>
    public static IEnumerable<Label> Saying(string text)
    {
        string[] forms = [text, .. Translations(text)];
        return World.FindAll<Label>().Where(label => forms.Any(label.Text.Contains) && IsSeen(label));
    }

    /// <summary>The active objects of a name.</summary>
    public static IEnumerable<SceneObject> Named(string name)
    {
        string[] steps = name.Split('/');
        return Objects().Where(found => found.Name == name || steps.Length > 1 && found.Name == steps[^1] && LiesIn(found, steps[..^1]));

        static bool LiesIn(SceneObject found, string[] names)
        {
            int left = names.Length;
            for (Transform? at = found.Transform.Parent; at != null && left > 0; at = at.Parent)
                if (at.Object.Name.Split('/')[^1] == names[left - 1])
                    left--;

            return left == 0;
        }
    }

    /// <summary>All active objects, depth first.</summary>
    public static List<SceneObject> Objects()
    {
        var found = new List<SceneObject>();
        foreach (Transform root in World.Roots)
            Collect(root);

        return found;

        void Collect(Transform place)
        {
            if (!place.Object.IsActiveInTree)
                return;

            found.Add(place.Object);
            for (int i = 0; i < place.ChildCount; i++)
                Collect(place[i]);
        }
    }

    /// <summary>
    /// Where a finger presses the control that a thing is, lies on, or contains. Null if something covers it, or if it can't be pressed.
    /// </summary>
    public static Spot? Reach(SceneObject part)
    {
        SceneObject? own = Upwards(part).FirstOrDefault(static at => TakesPresses(at) || at.Get<BoxCollider>() != null);
        return (own is null ? null : Try(part, place => ControlAt(place) == own ? own : null))
            ?? (own == part ? null : Try(part, place => ControlAt(place) is { } met && met.Transform.IsBelow(part.Transform) ? met : null));
    }

    /// <summary>In pixels; empty where no camera shows it.</summary>
    public static Rect AreaOf(SceneObject thing)
    {
        if (thing.Rect is { } rect && thing.GetInParents<Canvas>() != null)
            return TouchTest.OnScreen(rect, rect.Bounds);

        if (thing.GetInTree<BoxCollider>() is not { } box || UICamera.FindCameraForLayer(thing.Layer)?.cachedCamera is not { } camera)
            return default;

        Vec3 a = camera.WorldToScreen(box.Transform.Placement.Point(box.Center - box.Size / 2)),
            b = camera.WorldToScreen(box.Transform.Placement.Point(box.Center + box.Size / 2));
        return Rect.FromEdges((float)Math.Min(a.X, b.X), (float)Math.Min(a.Y, b.Y), (float)Math.Max(a.X, b.X), (float)Math.Max(a.Y, b.Y));
    }

    /// <summary>The paths of the templates that something active was made of.</summary>
    public static IEnumerable<string> TemplatesShown()
    {
        HashSet<Func<SceneObject>?> builders = [.. Objects().Select(static thing => thing.Builder)];
        return Templates.Paths.Where(path => builders.Contains(Templates.Find(path)));
    }

    /// <summary>Whether a template shows anything in an empty world. A scene that only leads from one to another shows nothing.</summary>
    public static bool ShowsSomething(string path)
    {
        World.Reset();
        Log.ToConsole = false;
        SceneObject? made = null;
        Guarded.Call(() => made = Templates.Make(path));
        return made is null || made.Transform.ChildCount > 0 || made.Get<Graphic>() != null || made.Get<Visual>() != null;
    }

    public static string PathOf(SceneObject thing) => string.Join('/', Upwards(thing).Reverse().Select(static at => at.Name));

    public static IEnumerable<SceneObject> Upwards(SceneObject thing)
    {
        for (Transform? at = thing.Transform; at != null; at = at.Parent)
            yield return at.Object;
    }

    static Spot? Try(SceneObject part, Func<Vector2, SceneObject?> meet)
    {
        Rect area = AreaOf(part).Intersect(new Rect(0, 0, Screen.Width, Screen.Height));
        if (area.Width <= 0 || area.Height <= 0)
            return null;

        foreach (Vector2 share in tries)
        {
            Vector2 place = area.Min + share * (area.Max - area.Min);
            if (meet(place) is { } control)
                return new Spot(control, place);
        }

        return null;
    }

    static SceneObject? ControlAt(Vector2 place)
    {
        if (TouchTest.Find(place, out _) is { } top)
            return Upwards(top.Object).FirstOrDefault(TakesPresses) is { } met && met.Get<Selectable>() is not { Interactable: false }
                ? met : null;

        return UICamera.eventHandler is { allowUseTouch: true } && UICamera.Raycast(place, out RayHit hit) ? hit.Collider.Object : null;
    }

    static bool TakesPresses(SceneObject thing) =>
        thing.Components.Any(static part => part is IPointerClick or IPointerDown && part.IsLive);

    static bool IsWhole(string shown, string text) => shown == text || Translations(text).Contains(shown);

    static readonly Dictionary<(string, short), string[]> translations = [];

    static string[] Translations(string english)
    {
        short language = LocaleControl.LanguageCode;
        if (language == (short)Language.enUS || !Storage<int, LocaleData>.IsOpened)
            return [];
        if (translations.TryGetValue((english, language), out string[]? known))
            return known;

        LocaleData[] rows = [.. Storage<int, LocaleData>.Values.Where(row => row.enUS?.Contains(english) == true)];
        if (rows.Any(row => row.enUS == english))
            rows = [.. rows.Where(row => row.enUS == english)];

        string[] found =
            [.. rows.Select(static row => FixedPart(LocaleControl.GetString(row.code32))).Where(static text => text.Length > 0)];
        return found.Length == 0 ? found : translations[(english, language)] = found;
    }

    /// <summary>The longest stretch of a text that no value is put into.</summary>
    public static string FixedPart(string text) =>
        System.Text.RegularExpressions.Regex.Split(text, @"\{\d+[^}]*\}").MaxBy(static part => part.Length)!.Trim();
}

using System.Collections;
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using Glimmerix.Engine;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>
/// Finds what a person would call broken on a screen:
/// text out of its box, a code in place of a text, controls over each other, a popup that the screen cuts off or with a dead button,
/// a red dot of its own size, fields that nobody set.
/// </summary>
static partial class PictureCheck
{
    const float Tolerance = 1;

    static readonly Dictionary<Type, FieldInfo[]> requiredFields = [];

    /// <summary>What the player has typed: it is shown as it is, whatever it looks like.</summary>
    public static HashSet<string> Typed { get; } = [];

    /// <param name="readsTexts">If false, only the sizes of texts are checked.</param>
    public static List<string> Look(bool readsTexts = true)
    {
        var faults = new List<string>();
        foreach (Label label in World.FindAll<Label>())
            if (Sight.IsSeen(label) && (TellFit(label) ?? (readsTexts && !IsFieldText(label) ? TellRaw(label.Text) : null)) is { } fault)
                faults.Add($"{PathOf(label)}: {fault}");

        foreach (RawImage image in World.FindAll<RawImage>())
            if (Sight.IsSeen(image) && image.Texture is not { IsUnloaded: false })
                faults.Add($"{PathOf(image)}: its picture is missing");

        foreach (Image dot in World.FindAll<Image>())
            if (dot.Sprite == Ui.Marks.RedDot && Sight.IsSeen(dot) && dot.Object.Rect!.Size != dot.Sprite.Size)
                faults.Add($"{PathOf(dot)}: it is larger or smaller than all other red dots");

        if (!App.LoadingIndicator.IsActive && App.Popup.Focused is { IsInFront: true } popup)
        {
            faults.AddRange(popup.Object.GetAllInTree<Button>()
                .FindAll(static button => button.Clicked is null && button.Interactable && IsOnTop(button))
                .ConvertAll(static button => $"{PathOf(button)}: nothing happens when it is pressed"));
        }

        FindOverlaps(faults);
        FindUnsetFields(faults);

        // With texts that are made longer than in any language, a popup may grow too high.
        if (readsTexts)
            FindCutOff(faults);
        return faults;
    }

    /// <summary>Checks only what can break because a text is another one.</summary>
    public static List<string> LookAtSizes()
    {
        List<string> faults =
            [.. from label in Sight.Labels let fault = TellFit(label) where fault != null select $"{PathOf(label)}: {fault}"];
        FindOverlaps(faults);
        FindCutOff(faults);
        return faults;
    }

    /// <summary>Finds controls of the popup in front that reach beyond the screen's edges, since it is too high or too wide.</summary>
    static void FindCutOff(List<string> faults)
    {
        foreach (Selectable control in App.Popup.Focused?.Object.GetAllInTree<Selectable>() ?? [])
        {
            // The rim of a popup's close button is wider than what a finger presses.
            Rect area = AreaOf(control.Transform.Find("Rim")?.Get<Image>() ?? (Component)control);
            Rect seen = area.Intersect(new Rect(0, 0, Screen.Width, Screen.Height));
            if (control.Interactable && !IsBackdrop(control) && Math.Max(area.Width - seen.Width, area.Height - seen.Height) > Tolerance)
                faults.Add($"{PathOf(control)}: the screen cuts off {area.Width - seen.Width:0} x {area.Height - seen.Height:0}");
        }
    }

    static string? TellFit(Label label)
    {
        if (label.Text.Length == 0)
            return null;

        Vector2 box = label.Object.Rect!.Size, text = label.Lines.Size;
        if (label.Lines.IsCut && !label.Style.Ellipsis)
            return $"\"{label.Text}\" is cut off";
        if (label.Lines.LacksLetters)
            return $"\"{label.Text}\" has letters that no font knows";
        if (IsCutThrough(label))
            return $"\"{label.Text}\" goes on behind a hard edge";

        return text.X > box.X + Tolerance || text.Y > box.Y + Tolerance
            ? $"\"{label.Text}\" takes {text.X:0} x {text.Y:0} in a box of {box.X:0} x {box.Y:0}"
            : null;
    }

    /// <summary>Whether a scrolling window ends in the middle of a text, with a hard edge.</summary>
    static bool IsCutThrough(Label label) =>
        Sight.Upwards(label.Object).FirstOrDefault(static at => at.Get<RectMask>() != null) is { } window
        && window.Get<RectMask>()!.Softness.Y == 0 && window.Get<ScrollBox>() is { Vertical: true }
        && (Sight.AreaOf(window), Sight.AreaOf(label.Object)) is var (seen, text) && text.Overlaps(seen)
        && (text.Bottom < seen.Bottom - Tolerance || text.Top > seen.Top + Tolerance);

    /// <summary>Whether this is what the player types into a field. Of a long text it shows a part.</summary>
    static bool IsFieldText(Label label) => Sight.Upwards(label.Object).Any(at => at.Get<InputBox>()?.Label == label);

    static string? TellRaw(string text)
    {
        string own = Typed.Where(static typed => typed.Length > 4).OrderByDescending(static typed => typed.Length)
            .Aggregate(text, static (rest, typed) => rest.Replace(typed, ""));
        bool isCode = own.Length > 6 && int.TryParse(own, out int code) && Storage<int, LocaleData>.IsOpened
            && Storage<int, LocaleData>.Contains(code);
        return isCode || Raw().IsMatch(own) ? $"\"{text}\" shows a code or a placeholder" : null;
    }

    // A placeholder, a constant's or a class's name, an escaped line break, a word for a missing value, or the year 1.
    [GeneratedRegex(@"\{\d+[^}]*\}|\b[A-Z]{2,}(_[A-Z0-9]+)+\b|\b(Glimmerix|System)\.[A-Z]\w+\.?[A-Z]|\\n|\b(null|NaN|TODO)\b|\b0001[-./]")]
    private static partial Regex Raw();

    static void FindOverlaps(List<string> faults)
    {
        List<Selectable> controls =
            World.FindAll<Selectable>().FindAll(control => control.Object.Rect != null && !IsBackdrop(control) && IsOnTop(control));
        for (int i = 0; i < controls.Count; i++)
        {
            for (int j = i + 1; j < controls.Count; j++)
            {
                Selectable a = controls[i], b = controls[j];
                if (a.Transform.IsBelow(b.Transform) || b.Transform.IsBelow(a.Transform))
                    continue;

                Rect shared = AreaOf(a).Intersect(AreaOf(b));
                if (Math.Min(shared.Width, shared.Height) / Canvas.ScaleFactor > Tolerance)
                    faults.Add($"{PathOf(a)} and {PathOf(b)} lie over each other by {shared.Width:0} x {shared.Height:0}");
            }
        }
    }

    /// <summary>Whether a control fills the screen: it takes the touches beside a menu, and lies under the menu on purpose.</summary>
    static bool IsBackdrop(Selectable control) =>
        AreaOf(control) is var area && area.Width * area.Height > 0.8f * Screen.Width * Screen.Height;

    /// <summary>Whether a control can be touched. Others don't count: a popup covers the screen below it on purpose.</summary>
    static bool IsOnTop(Selectable control)
    {
        Vec3 middle = control.Transform.Placement.Point((Vec3)control.Object.Rect!.Bounds.Center);
        if (control.Object.GetInParents<Canvas>()?.Camera is not { } camera)
            return false;

        return TouchTest.Find((Vector2)camera.WorldToScreen(middle), out _) is { } top && top.Transform.IsBelow(control.Transform);
    }

    static void FindUnsetFields(List<string> faults)
    {
        foreach (Component component in World.FindAll<Component>(includeInactive: true))
            foreach (FieldInfo field in RequiredFields(component.GetType()))
                if (field.GetValue(component) is null)
                    faults.Add($"{PathOf(component)}: {field.DeclaringType!.Name}.{field.Name} is not set");
    }

    static FieldInfo[] RequiredFields(Type type)
    {
        if (type.Assembly == typeof(Component).Assembly)
            return [];
        if (requiredFields.TryGetValue(type, out FieldInfo[]? known))
            return known;

        var nullability = new NullabilityInfoContext();
        return requiredFields[type] =
        [
            .. type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(static field => typeof(ILiving).IsAssignableFrom(field.FieldType)
                    || typeof(IEnumerable).IsAssignableFrom(field.FieldType))
                .Where(field => nullability.Create(field).WriteState == NullabilityState.NotNull),
            .. RequiredFields(type.BaseType!),
        ];
    }

    /// <summary>The visible area, without what a list has scrolled out of its window.</summary>
    static Rect AreaOf(Component component) => Sight.Upwards(component.Object)
        .Where(static at => at.Get<IMask>() != null).Select(Sight.AreaOf)
        .Aggregate(Sight.AreaOf(component.Object), static (area, window) => area.Intersect(window));

    static string PathOf(Component component) => Sight.PathOf(component.Object);
}

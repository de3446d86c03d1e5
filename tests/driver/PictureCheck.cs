using System.Collections;
using System.Numerics;
using System.Reflection;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>Finds what a person would call broken on a screen: text out of its box, controls over each other, fields that nobody set.</summary>
static class PictureCheck
{
    const float Tolerance = 1;

    public static List<string> Look()
    {
        var faults = new List<string>();
        foreach (Label label in World.FindAll<Label>())
            if (Sight.IsSeen(label) && TellFit(label) is { } fault)
                faults.Add($"{PathOf(label)}: {fault}");

        foreach (RawImage image in World.FindAll<RawImage>())
            if (Sight.IsSeen(image) && image.Texture is not { IsUnloaded: false })
                faults.Add($"{PathOf(image)}: its picture is missing");

        FindOverlaps(faults);
        FindUnsetFields(faults);
        return faults;
    }

    static string? TellFit(Label label)
    {
        if (label.Text.Length == 0)
            return null;

        Vector2 box = label.Object.Rect!.Size, text = label.Lines.Size;
        if (label.Lines.IsCut && !label.Style.Ellipsis)
            return $"\"{label.Text}\" is cut off";

        return text.X > box.X + Tolerance || text.Y > box.Y + Tolerance
            ? $"\"{label.Text}\" takes {text.X:0} x {text.Y:0} in a box of {box.X:0} x {box.Y:0}"
            : null;
    }

    static void FindOverlaps(List<string> faults)
    {
        List<Selectable> controls = World.FindAll<Selectable>().FindAll(control => control.Object.Rect != null && IsOnTop(control));
        for (int i = 0; i < controls.Count; i++)
        {
            for (int j = i + 1; j < controls.Count; j++)
            {
                Selectable a = controls[i], b = controls[j];
                if (a.Transform.IsBelow(b.Transform) || b.Transform.IsBelow(a.Transform))
                    continue;

                Rect shared = AreaOf(a).Intersect(AreaOf(b));
                if (shared.Width > Tolerance && shared.Height > Tolerance)
                    faults.Add($"{PathOf(a)} and {PathOf(b)} lie over each other by {shared.Width:0} x {shared.Height:0}");
            }
        }
    }

    /// <summary>Only what can be touched counts: a popup covers the screen below it on purpose.</summary>
    static bool IsOnTop(Selectable control)
    {
        Vec3 middle = control.Transform.Placement.Point((Vec3)control.Object.Rect!.Bounds.Center);
        if (control.Object.GetInParents<Canvas>()?.Camera is not { } camera)
            return false;

        return TouchTest.Find((Vector2)camera.WorldToScreen(middle), out _) is { } top && top.Transform.IsBelow(control.Transform);
    }

    static void FindUnsetFields(List<string> faults)
    {
        var nullability = new NullabilityInfoContext();
        const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (Component component in World.FindAll<Component>(includeInactive: true))
        {
            for (Type? type = component.GetType(); type != null && type.Assembly != typeof(Component).Assembly; type = type.BaseType)
            {
                foreach (FieldInfo field in type.GetFields(Fields))
                {
                    if (!typeof(ILiving).IsAssignableFrom(field.FieldType) && !typeof(IEnumerable).IsAssignableFrom(field.FieldType))
                        continue;

                    if (nullability.Create(field).WriteState == NullabilityState.NotNull && field.GetValue(component) is null)
                        faults.Add($"{PathOf(component)}: {type.Name}.{field.Name} is not set");
                }
            }
        }
    }

    static Rect AreaOf(Component component) => Sight.AreaOf(component.Object);
    static string PathOf(Component component) => Sight.PathOf(component.Object);
}

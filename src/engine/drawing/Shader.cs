namespace Glimmerix.Engine;

/// <summary>A way of drawing, found by its name. It is compiled when something is first drawn with it.</summary>
public sealed class Shader
{
    internal const int Solid = 2000, Transparent = 3000;
    const string DepthCutout = "Unlit/Depth Cutout";

    static readonly Dictionary<string, Shader> all = MakeAll();

    Shader(string name, int order, string[] features) => (Name, Order, Features) = (name, order, features);

    public string Name { get; }

    /// <summary>The default order of materials with this shader. Solid things are drawn before transparent ones.</summary>
    public int Order { get; }

    /// <summary>The parts of the one shader source that are switched on.</summary>
    internal string[] Features { get; }

    /// <summary>Whether it draws nothing visible, but hides later things that lie behind it.</summary>
    internal bool SetsDepth => Name == DepthCutout;

    /// <summary>Null when there is no shader of this name.</summary>
    public static Shader? Find(string name) => all.GetValueOrDefault(name);

    public override string ToString() => Name;

    static Dictionary<string, Shader> MakeAll()
    {
        var all = new Dictionary<string, Shader>();

        void Add(string name, int order, params string[] features) => all.Add(name, new Shader(name, order, features));

        // Each of these has three forms that end at the edge of a rectangle.
        void AddClipped(string name, params string[] features)
        {
            Add(name, Transparent, features);
            foreach (string clip in (string[])["Hard", "Alpha", "Soft"])
                Add($"{name} ({clip}Clip)", Transparent, [.. features, $"{clip.ToUpperInvariant()}_CLIP"]);
        }

        Add("UI/Default", Transparent);
        Add("UI/Additive", Transparent, "ADDITIVE");
        Add("UI/Gray", Transparent, "GRAY");
        Add("UI/Dissolve", Transparent, "DISSOLVE");
        Add("UI/Mask", Transparent, "CUTOUT");
        Add("Sprites/Default", Transparent);
        Add("Unlit/Texture", Solid, "SOLID");
        AddClipped("Unlit/Transparent Colored");
        AddClipped("Unlit/Transparent Colored (Packed)");
        AddClipped("Unlit/Transparent Colored (DynamicFont)");
        AddClipped("Unlit/Transparent SrcAlpha One", "ADDITIVE");
        AddClipped("Unlit/Additive Colored", "ADDITIVE");
        Add(DepthCutout, Solid, "CUTOUT");
        return all;
    }
}

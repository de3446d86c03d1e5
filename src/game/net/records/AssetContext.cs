namespace Glimmerix.Net;

/// <summary>The content manifest: the files of the current content version, by name.</summary>
public sealed class AssetContext
{
    public int version { get; set; }
    public Dictionary<string, Context>? context { get; set; }

    public override string ToString() => WireJson.Indent(this);

    public sealed class Context
    {
        public string? file { get; set; }
        public int version { get; set; }
    }
}

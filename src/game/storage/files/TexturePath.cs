namespace Glimmerix.Storage;

/// <summary>A picture that is downloaded, or one that is in memory already.</summary>
public readonly partial record struct TexturePath(WWWFile.DownloadPath? downloadPath, Texture? rawTexture = null)
{
    public TexturePath(Texture? rawTexture) : this(downloadPath: null, rawTexture) { }

    public static implicit operator TexturePath(WWWFile.DownloadPath? path) => new(path);
    public static implicit operator WWWFile.DownloadPath?(TexturePath path) => path.downloadPath;

    public override string ToString() => $"{{downloadPath:{downloadPath}, rawTexture:{rawTexture}}}";
}

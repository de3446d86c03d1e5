using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>How something is drawn: a shader, its picture and its values. Neighbours that share one are drawn together.</summary>
public sealed class Material
{
    readonly Dictionary<string, Vector4> vectors;
    readonly Dictionary<string, Texture?> textures;

    public Material(Shader shader, string name = "")
    {
        (Shader, Name, Order) = (shader, name, shader.Order);
        vectors = [];
        textures = [];
    }

    public Material(Material original)
    {
        (Name, Shader, Order) = (original.Name, original.Shader, original.Order);
        (MainTexture, MainTextureOffset, MainTextureScale) = (original.MainTexture, original.MainTextureOffset, original.MainTextureScale);
        Color = original.Color;
        vectors = new(original.vectors);
        textures = new(original.textures);
    }

    public string Name { get; set; }
    public Shader Shader { get; set; }
    public Texture? MainTexture { get; set; }
    public Vector2 MainTextureOffset { get; set; }
    public Vector2 MainTextureScale { get; set; } = Vector2.One;

    /// <summary>Multiplies the colour of everything drawn with this material.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Among things in space that have no other order, a higher one is drawn later.</summary>
    public int Order { get; set; }

    public void SetVector(string name, Vector4 value) => vectors[name] = value;
    public void SetFloat(string name, float value) => vectors[name] = new Vector4(value, 0, 0, 0);
    public void SetTexture(string name, Texture? value) => textures[name] = value;

    /// <summary>A value of the shader; zero when it was never set.</summary>
    public Vector4 GetVector(string name) => vectors.GetValueOrDefault(name);
    public Texture? GetTexture(string name) => textures.GetValueOrDefault(name);
}

using System.Numerics;
using Glimmerix.CardBooks;
using Glimmerix.Ui;

namespace Glimmerix.LiveThemes;

/// <summary>
/// A card with a front, a back and a golden edge. Its sides are flat, so each gets one colour as its light, and only the side towards the
/// camera is shown. A bright strip moves over it while it turns.
/// </summary>
public sealed class SolidCard : Component, ILateFrame
{
    const float Thickness = 9, Ambient = 0.45f, Reflectance = 0.46f;

    /// <summary>How far the bright strip rests from the middle, and how far a quarter turn moves it, in widths of the strip.</summary>
    const float SheenRest = 0.66f, SheenWay = 2.4f;

    /// <summary>The direction and strength of each light: the main one, one for the shadows, and one from behind.</summary>
    static readonly (Vector3 Way, float Intensity)[] lights =
        [(new(-0.35f, 0.4f, -0.85f), 0.79f), (new(0.6f, 0, -0.8f), 0.69f), (new(0.9f, 0.3f, 0.3f), 0.69f)];

    readonly List<Material> litMaterials = [];
    readonly List<SpriteRenderer> litSprites = [];
    readonly Material sheen = new(Shader.Find("UI/Additive")!, "Sheen") { Color = Color.White.WithAlpha(0.42f) };
    readonly Mesh edge = CardMeshes.Edge(CardPieces.LargeSize + new Vector2(8), 13, Thickness);
    readonly SceneObject front = new("Front"), back = new("Back");

    Transform eye = null!;
    int order;

    // The layers of the card, back to front. A layer is visible while it has a picture.
    public Layer Video { get; private set; } = null!;
    public Layer Photo { get; private set; } = null!;
    public Layer ArtistName { get; private set; } = null!;
    public Layer Signature { get; private set; } = null!;

    public bool ShowsFront => front.Active;

    public sealed class Layer(MeshRenderer renderer)
    {
        public Texture? Texture
        {
            get => renderer.Materials[0].MainTexture;
            set => (renderer.Materials[0].MainTexture, renderer.Enabled) = (value, value != null);
        }

        /// <summary>Whether the layer is hidden, even if it has a picture.</summary>
        public bool IsHidden { get => !renderer.Object.Active; set => renderer.Object.Active = !value; }
    }

    /// <param name="eye">The camera that films the card.</param>
    public static SolidCard Make(Transform eye)
    {
        var card = new SolidCard { eye = eye };
        Vector2 size = CardPieces.LargeSize, inside = size - new Vector2(6);
        SceneObject made = new SceneObject("Card").With(card.front, card.back);
        card.front.Transform.LocalPosition = new Vec3(0, 0, -Thickness / 2);
        card.back.Transform.LocalPosition = new Vec3(0, 0, Thickness / 2);
        card.back.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);

        card.Add(made, "Edge", card.edge, new Material(Shader.Find("Sprites/Default")!));
        card.Paint(card.front, LiveCardArt.Ground);
        card.Video = card.Pictured("Video", CardMeshes.Face(inside, (int)Bite.Large, place => place / size + new Vector2(0.5f)));
        card.Photo = card.Pictured("Photo", CardMeshes.Sheet(size));
        card.Paint(card.front, LiveCardArt.Plate);
        card.ArtistName = card.Pictured("Name", CardMeshes.Sheet(LiveCardArt.NameSize), new Vector3(LiveCardArt.NamePlace, 0));
        card.Paint(card.front, LiveCardArt.Frame);
        card.Signature =
            card.Pictured("Signature", CardMeshes.Sheet(LiveCardArt.SignatureSize), new Vector3(LiveCardArt.SignaturePlace, -6));
        card.Paint(card.back, LiveCardArt.Back);

        Mesh slanted =
            CardMeshes.Face(size + new Vector2(6), 13, static place => new Vector2(0.5f + (place.X - 0.6f * place.Y) / 240, 0.5f));
        card.Add(card.front, "Sheen", slanted, card.sheen);
        card.Add(card.back, "Sheen", slanted, card.sheen);
        return made.Add(card);
    }

    public void LateFrame()
    {
        Quaternion turn = Transform.Rotation;
        var facing = Vector3.Transform(-Vector3.UnitZ, turn);
        bool isFront = Vector3.Dot(facing, (Vector3)(eye.Position - Transform.Position)) >= 0;
        front.Active = isFront;
        back.Active = !isFront;
        facing = isFront ? facing : -facing;

        Color light = Lit(Color.White, facing);
        foreach (Material material in litMaterials)
            material.Color = light;
        foreach (SpriteRenderer sprite in litSprites)
            sprite.Color = light;
        sheen.MainTextureOffset = new Vector2(SheenRest - SheenWay * Math.Abs(facing.X), 0);

        Color32[] colors = edge.Colors!;
        for (int i = 0; i < colors.Length; i++)
            colors[i] = Lit(Palette.Marigold, Vector3.Transform(edge.Normals![i], turn));
        edge.Colors = colors;
    }

    protected override void Enabling() =>
        sheen.MainTexture = VectorArt.PaintTexture("""<rect width="256" height="4" fill="url(#live-sheen)"/>""", 256, 4, "Sheen");

    protected override void Disabling() => sheen.MainTexture?.Unload();

    static Color Lit(Color color, Vector3 normal)
    {
        float brightness = Ambient;
        foreach ((Vector3 way, float intensity) in lights)
            brightness += Reflectance * intensity * Math.Max(0, Vector3.Dot(normal, way));
        return (color * Math.Min(1, brightness)).WithAlpha(1);
    }

    Layer Pictured(string name, Mesh mesh, Vector3 place = default)
    {
        litMaterials.Add(new Material(Shader.Find("Sprites/Default")!, name));
        MeshRenderer renderer = Add(front, name, mesh, litMaterials[^1]);
        renderer.Transform.LocalPosition = place;
        return new Layer(renderer) { Texture = null };
    }

    MeshRenderer Add(SceneObject side, string name, Mesh mesh, Material material) =>
        new SceneObject(name, side.Transform).Add(new MeshRenderer { Mesh = mesh, Materials = [material], Order = ++order });

    void Paint(SceneObject side, Sprite drawing)
    {
        litSprites.Add(new SceneObject("Drawing", side.Transform).Add(new SpriteRenderer { Sprite = drawing, Order = ++order }));
        litSprites[^1].Transform.LocalScale = new Vector3(1 / LiveCardArt.Sharpness);
    }
}

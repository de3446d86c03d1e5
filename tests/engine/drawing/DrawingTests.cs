/*
 * Builds small scenes, has them drawn by Shoot and compares single pixels of the picture that
 * comes back. Patches from Add lie on the inherited sheet in window pixels, with y running upwards
 * from the lower left corner; meshes from AddMesh lie in space, with the origin at the window's
 * centre, pixel (568, 320). AssertNear allows for rounding in blended colours, while plain ones
 * are often compared exactly. Several tests change the scene after a first picture and shoot
 * again, to catch drawing data that was kept too long.
 */
using System.Numerics;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>What a person would see go wrong, read back from the picture.</summary>
public sealed class DrawingTests : Studio
{
    static readonly Color32 red = new(255, 0, 0), green = new(0, 255, 0), blue = new(0, 0, 255);

    [Fact]
    public void ColorsBlendOverAndAdd()
    {
        Camera.Clear = CameraClear.Color;
        Camera.ClearColor = new Color32(100, 0, 0);
        var half = new Texture(1, 1);
        half.SetPixel(0, 0, new Color32(255, 255, 255, 128));
        half.Apply();
        // Alpha 128 comes from the texture here and from the colour in the next patch. Both must
        // give the same: half of the red 100 and half of the blue 200.
        Add(0, 0, new Color32(0, 0, 200), new Sprite(half));
        Add(100, 0, new Color32(0, 0, 200, 128));
        // Adds to the background instead of covering it: red becomes 100 + 80 = 180.
        Add(200, 0, new Color32(80, 0, 200)).Material = new Material(Shader.Find("UI/Additive")!);
        // Pure red turns into its brightness, 0.299 * 255 = 76.
        Add(300, 0, new Color32(255, 0, 0)).Material = new Material(Shader.Find("UI/Gray")!);

        Texture picture = Shoot();

        AssertNear(new Color32(50, 0, 100), picture.GetPixel(50, 50));
        AssertNear(new Color32(50, 0, 100), picture.GetPixel(150, 50));
        AssertNear(new Color32(180, 0, 200), picture.GetPixel(250, 50));
        AssertNear(new Color32(76, 76, 76), picture.GetPixel(350, 50));
    }

    [Fact]
    public void ACameraDrawsIntoATextureThatTheScreenShowsInTheSameFrame()
    {
        var target = new Texture(40, 20);
        Camera hidden = new SceneObject("Hidden").Add(new Camera
        {
            TargetTexture = target, Depth = 5, Clear = CameraClear.Color, ClearColor = Color.Clear,
        });
        var sheet = SceneObject.WithRect("Sheet");
        sheet.Add(new Canvas { Resolution = new Vector2(200, 100), Camera = hidden });
        Image left = SceneObject.WithRect("Left", sheet.Transform).Add(new Image { Color = green });
        // Covers the left half of a sheet 200 units wide and leaves the rest of the target clear.
        left.Object.Rect!.Fill(0, 0, 100, 0);
        Add(0, 0, red);
        // Lies over the red patch, so pixel 25 shows the target's green half and pixel 75 the red
        // through its clear half.
        Add(0, 0, Color32.White, new Sprite(target));

        Texture picture = Shoot();

        AssertNear(green, picture.GetPixel(25, 50));
        AssertNear(red, picture.GetPixel(75, 50));
        Texture own = hidden.Capture()!;
        Assert.Equal((40, 20, green), (own.Width, own.Height, own.GetPixel(5, 10)));
        // The point would lie on the green image in the target's own pixels, but a touch on the
        // screen must not reach a sheet that is drawn into a texture.
        Assert.NotSame(left, TouchTest.Find(new Vector2(5, 10), out _));
    }

    [Fact]
    public void AFilmKeepsWhatWasSeenUpToACanvasWhileTheScreenGoesOn()
    {
        Patch seen = Add(0, 0, red);
        var front = SceneObject.WithRect("Front");
        front.Add(new Canvas { Camera = Camera, Order = 1 });
        // Covers the whole window in front of the red patch; the film must end at the sheet below
        // and not contain it.
        SceneObject.WithRect("Cover", front.Transform).Add<Image>().Object.Rect!.Fill();
        Shoot();
        Texture film = Screen.Film(Sheet.Get<Canvas>()!)!;
        front.Destroy();
        // Changed after filming: the screen has to turn green while the film keeps its red.
        seen.Color = green;
        Add(100, 0, Color32.White, new Sprite(film));

        AssertNear(green, Shoot().GetPixel(50, 50));
        AssertNear(red, film.GetPixel(50, 50));

        // The next film reuses the memory of this one, and shows nothing of its picture.
        film.Unload();
        seen.Object.Active = false;
        Shoot();
        Assert.NotEqual(red, Screen.Film(Sheet.Get<Canvas>()!)!.GetPixel(50, 50));
    }

    [Fact]
    public void APictureOfItsOwnIsSharpWhateverTheWindowsPixels()
    {
        const string Halves = """<path d="M0 0h10v10H0z" fill="#f00"/><path d="M10 0h10v10H10z" fill="#0f0"/>""";
        Sprite art = VectorArt.Paint(Halves, 20, 10);
        Image shown = SceneObject.WithRect("Shown", Sheet.Transform).Add(new Image { Sprite = art });
        shown.Object.Rect!.Place(Vector2.Zero, Vector2.Zero, new Vector2(20, 10));
        // Eight times the size of the art. Enlarged from 20 by 10 pixels, the seam at x = 80 would
        // be blurred at pixels 78 and 81.
        Camera hidden = new SceneObject("Hidden").Add(new Camera { TargetTexture = new Texture(160, 80) });
        var sheet = SceneObject.WithRect("Sheet");
        sheet.Add(new Canvas { Resolution = new Vector2(20, 10), Camera = hidden });
        SceneObject.WithRect("Art", sheet.Transform).Add(new Image { Sprite = art }).Object.Rect!.Fill();
        Shoot();

        // The capture comes between two pictures of the window, so that the last one shows whether
        // painting the art at the large size spoiled the small one.
        Texture own = hidden.Capture()!, after = Shoot();

        Assert.Equal((red, green), (own.GetPixel(78, 40), own.GetPixel(81, 40)));
        Assert.Equal((red, green), (after.GetPixel(8, 5), after.GetPixel(11, 5)));
    }

    [Fact]
    public void AFileThatWasCutShortIsNoPicture()
    {
        var noise = new Texture(64, 64);
        // Random values hardly compress, so half of the file really lacks pixels; a plain picture
        // would be little more than headers.
        foreach (ref Color32 pixel in noise.Pixels)
            pixel = new Color32((byte)Random.Shared.Next(256), 0, 0);

        byte[] file = noise.ToPng();
        // A damaged file has to give null and not a picture that is partly filled.
        Assert.Null(Texture.Decode(file.AsSpan(0, file.Length / 2)));
    }

    [Fact]
    public void RowsRunUpwards()
    {
        var drawn = new Texture(2, 2);
        drawn.SetPixel(0, 0, red);
        drawn.SetPixel(1, 1, green);
        drawn.Apply();
        // PNG stores its rows from the top, so the way there and back must turn them twice to keep
        // (0, 0) at the lower left.
        Texture read = Texture.Decode(drawn.ToPng())!;
        // Sprite rectangles count from the lower left too: this one picks the red pixel, the next
        // the green one at the upper right.
        Add(0, 0, Color32.White, new Sprite(drawn, new Rect(0, 0, 1, 1)));
        Add(100, 0, Color32.White, new Sprite(read, new Rect(1, 1, 1, 1)));

        Texture picture = Shoot();

        Assert.Equal((red, green), (read.GetPixel(0, 0), read.GetPixel(1, 1)));
        AssertNear(red, picture.GetPixel(10, 10));
        AssertNear(green, picture.GetPixel(190, 90));
    }

    [Theory]
    [InlineData("Unlit/Transparent Colored (HardClip)", 255, 255)]
    [InlineData("Unlit/Transparent Colored (AlphaClip)", 255, 255)]
    [InlineData("Unlit/Transparent Colored (SoftClip)", 255, 64)]
    [InlineData("Unlit/Additive Colored (SoftClip)", 255, 64)]
    [InlineData("Unlit/Transparent SrcAlpha One (HardClip)", 255, 255)]
    public void ClippedShadersEndAtTheirRectangle(string shader, byte middle, byte nearEdge)
    {
        // The rectangle reaches 100 units to each side of the origin; it fades over the last 40.
        var material = new Material(Shader.Find(shader)!) { MainTextureScale = new Vector2(1 / 100f) };
        // Sharpness is the half size divided by the width of the fade: 100 / 40 = 2.5.
        material.SetVector("_ClipSharpness", new Vector4(100 / 40f, 100 / 40f, 0, 0));
        AddMesh(material);

        Texture picture = Shoot();

        Assert.InRange(picture.GetPixel(568, 320).G, middle - 1, middle);
        // Ten units inside the edge, a soft clip has 10 / 40 of its strength left: 0.25 * 255 is
        // about 64. A hard clip is still at full strength there.
        Assert.InRange(picture.GetPixel(568 + 90, 320).G, nearEdge - 4, nearEdge);
        // The mesh reaches 300 units from the centre, so only the shader can have cut it off here.
        Assert.Equal(0, picture.GetPixel(568 + 101, 320).G);
        Assert.Equal(0, picture.GetPixel(568, 320 - 102).G);
    }

    [Fact]
    public void AMeshWithTrianglesBeyondItsCornersIsLeftOut()
    {
        MeshRenderer drawn = AddMesh(new Material(Shader.Find("Unlit/Texture")!));
        Assert.Equal(255, Shoot().GetPixel(568, 320).G);

        // Takes away corner 3, which the second triangle still names. The whole mesh has to
        // vanish, not just that triangle.
        drawn.Mesh!.Vertices = drawn.Mesh.Vertices[..3];

        Assert.Equal(0, Shoot().GetPixel(568, 320).G);
    }

    [Fact]
    public void MasksCutAndEndWithTheirObject()
    {
        var disc = new Texture(64, 64);
        for (int y = 0; y < 64; y++)
            for (int x = 0; x < 64; x++)
                disc.SetPixel(x, y, new Vector2(x - 31.5f, y - 31.5f).Length() < 30 ? Color32.White : default);

        disc.Apply();
        Patch round = Add(100, 100, Color32.White, new Sprite(disc));
        round.Object.Add(new Window(cutsByPicture: true));
        // Starts at the disc's lower left corner and covers 100 to 300. It is cut by the disc and
        // in turn cuts its own children, by its rectangle.
        Patch square = Add(0, 0, red, size: 200, parent: round);
        square.Object.Add(new Window(cutsByPicture: false));
        // Reaches from 0 to 150 in the window, so it sticks out of both masks; the green patch is
        // added later and lies over it.
        Add(-100, -100, blue, size: 150, parent: square);
        Add(0, 0, green, size: 50, parent: square);
        Add(300, 100, blue, size: 50);

        Texture picture = Shoot();

        AssertNear(green, picture.GetPixel(140, 140));
        AssertNear(red, picture.GetPixel(170, 170));
        // Inside the square but 66 pixels from the disc's centre, so the picture's shape has cut
        // it and the black background shows.
        Assert.Equal(Color32.White with { R = 0, G = 0, B = 0 }, picture.GetPixel(103, 103));
        // Outside the square and the disc, where only the blue patch would have drawn.
        Assert.Equal(Color32.White with { R = 0, G = 0, B = 0 }, picture.GetPixel(90, 90));
        // This patch is no child of the masks and comes after them, so it shows that the cutting
        // has ended.
        AssertNear(blue, picture.GetPixel(325, 125));

        // A mask that fades still shows what it holds.
        round.Object.Add(new CanvasGroup { Alpha = 0.25f });
        Color32 faded = Shoot().GetPixel(140, 140);
        // The fading disc is white, with as much blue as green; more green than blue means that
        // the green patch inside is still visible.
        Assert.True(faded.G > faded.B + 10, $"{faded}");
    }

    [Fact]
    public void AMasksOwnPictureIsDrawnInOneCallWithWhatLiesBelowIt()
    {
        Add(0, 0, red, size: 200);
        Patch round = Add(50, 50, green, size: 100);
        round.Object.Add(new Window(cutsByPicture: true));
        // Has a texture of its own, unlike the red and green patches, which have no sprite and can
        // go out together. It ends at 100, so pixel 140 shows the mask's own green.
        Add(0, 0, blue, new Sprite(new Texture(8, 8)), size: 50, parent: round);

        Assert.Equal(green, Shoot().GetPixel(140, 140));

        // The other three calls are the cut, what is seen through it, and its end.
        Assert.Equal(4, Renderer.DrawCalls);
    }

    [Fact]
    public void OrderIsCameraThenOrderThenDepthThenSiblings()
    {
        // Both patches fill the same square, so the pixel tells which was drawn last; a later
        // sibling lies in front.
        Patch low = Add(0, 0, red), high = Add(0, 0, green);
        Assert.Equal(green, Shoot().GetPixel(50, 50));

        low.Transform.ToFront();
        Assert.Equal(red, Shoot().GetPixel(50, 50));

        // Another sheet lies in front while its order is as high, and behind when it is lower.
        var other = SceneObject.WithRect("Other");
        Canvas canvas = other.Add<Canvas>();
        canvas.Camera = Camera;
        Add(0, 0, blue, parent: canvas);
        Assert.Equal(blue, Shoot().GetPixel(50, 50));
        Sheet.Get<Canvas>()!.Order = 1;
        Assert.Equal(red, Shoot().GetPixel(50, 50));

        // Things in space stand among the sheets: here before the first, which has the higher order.
        SpriteRenderer white = new SceneObject("Sprite") { Layer = 3 }.Add<SpriteRenderer>();
        // One pixel at 0.0005 pixels per unit is 2,000 units wide, enough to cover the window.
        white.Sprite = new Sprite(Texture.White, new Rect(0, 0, 1, 1), pixelsPerUnit: 0.0005f);
        Assert.Equal(red, Shoot().GetPixel(50, 50));
        // Now above the order 1 of the first sheet, so the sprite comes in front of it.
        white.Order = 2;
        Assert.Equal(Color32.White, Shoot().GetPixel(50, 50));
        // Takes out layer 3 alone, on which the sprite stands; the sheets stay visible.
        Camera.CullingMask = ~(1 << 3);
        Assert.Equal(red, Shoot().GetPixel(50, 50));

        // Takes over the culling mask, or the white sprite would come back through this camera.
        Camera last = new SceneObject("Last").Add<Camera>();
        (last.Depth, last.CullingMask) = (1, Camera.CullingMask);
        // The blue sheet still has the lower order, but its camera has the greater depth, and that
        // is compared first.
        canvas.Camera = last;
        Assert.Equal(blue, Shoot().GetPixel(50, 50));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void GroupsFadeAndHiddenObjectsComeBack()
    {
        // The outer patch has no colour of its own, so the red seen at half strength proves that
        // the group fades its children.
        Patch outer = Add(0, 0, default), inner = Add(0, 0, red, parent: outer);
        CanvasGroup group = outer.Object.Add<CanvasGroup>();
        group.Alpha = 0.5f;
        AssertNear(new Color32(128, 0, 0), Shoot().GetPixel(50, 50));

        outer.Object.Active = false;
        Assert.Equal(0, Shoot().GetPixel(50, 50).R);

        outer.Object.Active = true;
        group.Alpha = 1;
        // Moves the patch far out of view while it stays active; moving it back must make it
        // appear again as before.
        inner.Transform.LocalPosition += new Vec3(1_100_000, 0);
        Assert.Equal(0, Shoot().GetPixel(50, 50).R);
        inner.Transform.LocalPosition -= new Vec3(1_100_000, 0);
        Assert.Equal(255, Shoot().GetPixel(50, 50).R);
    }

    [Fact]
    public void WhatAGraphicShowsMayChange()
    {
        Texture[] pictures = [Plain(red), Plain(green)];
        Patch patch = Add(0, 0, Color.White, new Sprite(pictures[0]));
        Assert.Equal(red, Shoot().GetPixel(50, 50));

        patch.Sprite = new Sprite(pictures[1]);
        patch.Redraw();
        Assert.Equal(green, Shoot().GetPixel(50, 50));

        patch.Material = new Material(Shader.Find("UI/Gray")!);
        // Green has a brightness of 0.587 * 255 = 150.
        AssertNear(new Color32(150, 150, 150), Shoot().GetPixel(50, 50));

        patch.Material = null;
        pictures[1].SetPixel(0, 0, blue);
        // The texture has been drawn before, so its new pixel has to be handed over again; the
        // sprite and the patch stay the same objects.
        pictures[1].Apply();
        Assert.Equal(blue, Shoot().GetPixel(50, 50));

        pictures[1].Unload();
        // A patch whose texture was unloaded must leave nothing of the old picture behind.
        Assert.Equal(0, Shoot().GetPixel(50, 50).B);

        static Texture Plain(Color32 color)
        {
            var texture = new Texture(1, 1);
            texture.SetPixel(0, 0, color);
            return texture;
        }
    }

    /// <summary>A square of 100 pixels with its lower left corner at a place of its parent's, or of the window.</summary>
    Patch Add(float x, float y, Color color, Sprite? sprite = null, float size = 100, Component? parent = null)
    {
        // Without a parent the patch goes on the sheet itself. Children are added at the end, so
        // the order of calls to Add decides what covers what.
        var place = SceneObject.WithRect("Patch", parent?.Transform ?? Sheet.Transform);
        place.Rect!.Place(Vector2.Zero, new Vector2(x, y), new Vector2(size));
        Patch patch = place.Add<Patch>();
        (patch.Sprite, patch.Color) = (sprite, color);
        return patch;
    }

    static MeshRenderer AddMesh(Material material)
    {
        MeshRenderer renderer = new SceneObject("Mesh").Add<MeshRenderer>();
        renderer.Materials = [material];
        // A square of 600 units around the origin, its two triangles sharing the diagonal from
        // corner 0 to corner 2. Corner 3 belongs to the second triangle only.
        renderer.Mesh = new Mesh
        {
            Vertices = [new(300, 300, 0), new(300, -300, 0), new(-300, -300, 0), new(-300, 300, 0)],
            Uvs = new Vector2[4],
            Colors = [Color32.White, Color32.White, Color32.White, Color32.White],
            Triangles = [0, 1, 2, 2, 3, 0],
        };
        return renderer;
    }

    static void AssertNear(Color32 expected, Color32 actual)
    {
        // Takes the largest difference of red, green and blue, and lets 2 steps pass for rounding.
        // Alpha is not compared.
        int difference = Math.Max(
            Math.Abs(expected.R - actual.R), Math.Max(Math.Abs(expected.G - actual.G), Math.Abs(expected.B - actual.B)));
        Assert.True(difference <= 2, $"expected {expected}, but was {actual}");
    }

    /// <summary>
    /// A mask for the tests: the argument chooses between cutting by the shape of the object's
    /// picture and by its rectangle. ShowsPicture is true, so the mask's own patch is drawn as well
    /// and counts in the expected pixels.
    /// </summary>
    sealed class Window(bool cutsByPicture) : Component, IMask
    {
        public bool CutsByPicture => cutsByPicture;
        public bool ShowsPicture => true;
    }
}

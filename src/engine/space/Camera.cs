using System.Numerics;

namespace Glimmerix.Engine;

public enum CameraClear { Color, Depth }

/// <summary>Shows a part of the world on the screen. Cameras draw in the order of their depth, lowest first.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> live = [];

    float depth;

    /// <summary>The active cameras, in drawing order.</summary>
    public static IReadOnlyList<Camera> Live => live;

    public float Depth
    {
        get => depth;
        set
        {
            depth = value;
            Sort();
        }
    }

    /// <summary>Whether it has a parallel view, for flat things. Otherwise it has perspective.</summary>
    public bool IsOrthographic { get; set; } = true;

    /// <summary>Half the height that a parallel view shows, in units.</summary>
    public float OrthographicSize { get; set; } = 320;

    /// <summary>The angle of a perspective view from bottom to top, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = -1000;
    public float Far { get; set; } = 1000;

    /// <summary>The layers that it shows, one bit for each.</summary>
    public int CullingMask { get; set; } = -1;

    public CameraClear Clear { get; set; } = CameraClear.Depth;
    public Color ClearColor { get; set; } = Color.Black;

    /// <summary>
    /// Draws into this texture instead of the screen, before the cameras that draw on the screen. Only the graphics card has the picture;
    /// <see cref="Capture"/> copies it. A canvas in front of such a camera gets no touches.
    /// </summary>
    public Texture? TargetTexture { get => field is { IsUnloaded: false } ? field : null; set; }

    /// <summary>The size of the screen or texture that it draws on, in pixels.</summary>
    public Vector2 TargetSize => TargetTexture is { } target ? new Vector2(target.Width, target.Height) : Screen.Size;

    /// <summary>Draws what it sees now into a new texture, as large as its target texture. Null where nothing is drawn.</summary>
    public Texture? Capture() => TargetTexture is null ? null : WorldRenderer.Current?.Capture(this);

    public bool Sees(int layer) => (CullingMask & 1 << layer) != 0;

    public float Aspect => TargetSize.X / TargetSize.Y;

    /// <summary>From the world to the cube that is drawn, for row vectors. It looks along its own positive z axis.</summary>
    public Matrix4x4 ViewProjection => Show(Affine.Identity);

    /// <summary>From an object's units to the cube that is drawn. It is precise even if both are far from the origin.</summary>
    internal Matrix4x4 Show(in Affine placement) => Rigid.Inverse().Apply(placement).ToMatrix() * Projection;

    Matrix4x4 Projection
    {
        get
        {
            if (IsOrthographic)
            {
                float height = Math.Max(OrthographicSize, 1e-6f), length = Far - Near;
                return new Matrix4x4(
                    1 / (height * Aspect), 0, 0, 0,
                    0, 1 / height, 0, 0,
                    0, 0, 2 / length, 0,
                    0, 0, -(Far + Near) / length, 1);
            }

            float slope = 1 / MathF.Tan(float.DegreesToRadians(FieldOfView) / 2), near = Math.Max(Near, 0.01f);
            return new Matrix4x4(
                slope / Aspect, 0, 0, 0,
                0, slope, 0, 0,
                0, 0, (Far + near) / (Far - near), 1,
                0, 0, -2 * Far * near / (Far - near), 0);
        }
    }

    // A camera's scale doesn't change what it sees.
    Affine Rigid => Affine.From(Transform.Position, Transform.Rotation, Vector3.One);

    /// <summary>The point under a pixel, at this distance before the camera.</summary>
    public Vec3 ScreenToWorld(Vector2 pixel, float distance = 0)
    {
        Vector2 half = HalfView(distance), place = pixel / TargetSize * 2 - Vector2.One;
        return Rigid.Point(new Vec3(place.X * half.X, place.Y * half.Y, distance));
    }

    /// <summary>The pixel at which a point is drawn. Its z is the distance from the camera.</summary>
    public Vec3 WorldToScreen(Vec3 point)
    {
        Vec3 local = Rigid.Inverse().Point(point);
        Vector2 half = HalfView((float)local.Z);
        Vector2 size = TargetSize;
        return new Vec3((local.X / half.X + 1) / 2 * size.X, (local.Y / half.Y + 1) / 2 * size.Y, local.Z);
    }

    /// <summary>The line of sight through a pixel: its start and its direction of length 1.</summary>
    public (Vec3 Origin, Vector3 Direction) Ray(Vector2 pixel)
    {
        if (IsOrthographic)
            return (ScreenToWorld(pixel, Near), Rigid.Z);

        Vec3 eye = Transform.Position;
        return (eye, Vector3.Normalize((Vector3)(ScreenToWorld(pixel, 1) - eye)));
    }

    Vector2 HalfView(float distance)
    {
        float height = IsOrthographic ? OrthographicSize : MathF.Tan(float.DegreesToRadians(FieldOfView) / 2) * distance;
        return new Vector2(height * Aspect, height);
    }

    protected internal override void Enabling()
    {
        live.Add(this);
        Sort();
    }

    protected internal override void Disabling() => live.Remove(this);

    // Cameras of equal depth keep the order in which they were added.
    static void Sort()
    {
        for (int i = 1; i < live.Count; i++)
            for (int j = i; j > 0 && live[j].depth < live[j - 1].depth; j--)
                (live[j], live[j - 1]) = (live[j - 1], live[j]);
    }
}

using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>An object's place: below which parent, where, how turned and how large.</summary>
public class Transform : Component
{
    readonly List<Transform> children = [];
    protected Vec3 position;
    Quaternion rotation = Quaternion.Identity;
    Vector3 scale = Vector3.One;
    Affine placement;
    bool isStale = true;

    public Transform? Parent { get; private set; }
    public int ChildCount => children.Count;
    public Transform this[int index] => children[index];

    public Transform Root
    {
        get
        {
            Transform root = this;
            while (root.Parent != null)
                root = root.Parent;
            return root;
        }
    }

    /// <summary>Its place among its siblings. Later ones are drawn in front. A value past the end means the last place.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            List<Transform> siblings = Siblings;
            int from = siblings.IndexOf(this), to = Math.Clamp(value, 0, siblings.Count - 1);
            if (from == to)
                return;

            siblings.RemoveAt(from);
            siblings.Insert(to, this);
            World.StructureChanged(this);
        }
    }

    List<Transform> Siblings => Parent?.children ?? World.RootList;

    public void ToFront() => SiblingIndex = int.MaxValue;
    public void ToBack() => SiblingIndex = 0;

    public virtual Vec3 LocalPosition
    {
        get => position;
        set
        {
            if (position == value)
                return;

            position = value;
            Moved();
        }
    }

    public Quaternion LocalRotation
    {
        get => rotation;
        set
        {
            if (rotation == value)
                return;

            rotation = value;
            Moved();
        }
    }

    public Vector3 LocalScale
    {
        get => scale;
        set
        {
            if (scale == value)
                return;

            scale = value;
            Moved();
        }
    }

    /// <summary>The rotation about z in degrees, counter-clockwise. Flat things need no other.</summary>
    public float LocalAngle
    {
        get => float.RadiansToDegrees(2 * MathF.Atan2(rotation.Z, rotation.W));
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(value));
    }

    public Vec3 Position
    {
        get => Placement.Origin;
        set => LocalPosition = Parent is { } parent ? parent.Placement.Inverse().Point(value) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? parent.Rotation * rotation : rotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Conjugate(parent.Rotation) * value : value;
    }

    /// <summary>How large one local unit is in the world, along each axis.</summary>
    public Vector3 WorldScale => new(Placement.X.Length(), Placement.Y.Length(), Placement.Z.Length());

    /// <summary>From local points to the world's.</summary>
    public ref readonly Affine Placement
    {
        get
        {
            if (isStale)
            {
                // The position comes first, since a rectangle works it out from the size of its parent.
                var local = Affine.From(LocalPosition, rotation, scale);
                placement = Parent is { } parent ? parent.Placement.Apply(local) : local;
                isStale = false;
            }

            return ref placement;
        }
    }

    public Vec3 ToWorld(Vec3 local) => Placement.Point(local);
    public Vec3 ToLocal(Vec3 point) => Placement.Inverse().Point(point);

    /// <summary>Moves it below another parent (null: to the root). Its place in the world stays, unless told otherwise.</summary>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (parent == Parent || IsDestroyed)
            return;

        if (parent is { IsDestroyed: true })
            throw new InvalidOperationException($"\"{Object.Name}\" cannot go below \"{parent.Object.Name}\": that object is destroyed");

        for (Transform? above = parent; above != null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"\"{Object.Name}\" cannot go below \"{parent!.Object.Name}\": that lies inside it");

        Affine before = keepWorld ? Placement : default;
        LeaveTree();
        Parent = parent;
        Siblings.Add(this);
        ParentChanged();
        if (keepWorld)
            StandAt(parent is null ? before : parent.Placement.Inverse().Apply(before));

        World.StructureChanged(this);
        Awakening.Refresh(Object);
    }

    void StandAt(in Affine local)
    {
        scale = new Vector3(local.X.Length(), local.Y.Length(), local.Z.Length());
        if (Vector3.Dot(Vector3.Cross(local.X, local.Y), local.Z) < 0)
            scale.X = -scale.X;

        if (scale.X != 0 && scale.Y != 0 && scale.Z != 0)
        {
            Vector3 x = local.X / scale.X, y = local.Y / scale.Y, z = local.Z / scale.Z;
            rotation = Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(
                new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)));
        }

        LocalPosition = local.Origin;
        Moved();
    }

    internal void LeaveTree()
    {
        List<Transform> siblings = Siblings;
        int index = siblings.LastIndexOf(this);
        if (index >= 0)
            siblings.RemoveAt(index);

        World.StructureChanged(this);
        Parent = null;
    }

    /// <summary>The object below this one at a path of names joined by "/"; null when there is none.</summary>
    public Transform? Find(string path) => Find(path.AsSpan());

    Transform? Find(ReadOnlySpan<char> path)
    {
        int slash = path.IndexOf('/');
        ReadOnlySpan<char> name = slash < 0 ? path : path[..slash];
        foreach (Transform child in this)
            if (name.SequenceEqual(child.Object.Name))
                return slash < 0 ? child : child.Find(path[(slash + 1)..]);

        return null;
    }

    public bool IsBelow(Transform other)
    {
        for (Transform? place = this; place != null; place = place.Parent)
            if (place == other)
                return true;

        return false;
    }

    /// <summary>Compares two objects by their order in the tree. Below 0 if the first one comes earlier.</summary>
    internal static int CompareOrder(Transform a, Transform b)
    {
        int depthOfA = Depth(a), depthOfB = Depth(b), nesting = depthOfA - depthOfB;
        for (; depthOfA > depthOfB; depthOfA--)
            a = a.Parent!;
        for (; depthOfB > depthOfA; depthOfB--)
            b = b.Parent!;

        // One lies in the other: the outer one comes first.
        if (a == b)
            return nesting;

        while (a.Parent != b.Parent)
            (a, b) = (a.Parent!, b.Parent!);

        return a.SiblingIndex - b.SiblingIndex;

        static int Depth(Transform place)
        {
            int depth = 0;
            for (; place.Parent != null; place = place.Parent)
                depth++;
            return depth;
        }
    }

    /// <summary>Told when this object has moved. The class that draws the object sets it.</summary>
    internal IMoved? MoveListener { get; set; }

    /// <summary>Called when this object has moved. Everything below it has then moved, too.</summary>
    protected void Moved()
    {
        // If the place was already out of date, everything below has been told before.
        if (isStale)
            return;

        isStale = true;
        MoveListener?.HasMoved();
        for (int i = 0; i < children.Count; i++)
            children[i].Moved();
    }

    private protected virtual void ParentChanged() => Moved();

    public Children GetEnumerator() => new(this);

    /// <summary>Goes through the children, even if some are added or removed meanwhile.</summary>
    public struct Children(Transform parent)
    {
        int index = -1;
        Transform? last;

        public readonly Transform Current => parent.children[index];

        public bool MoveNext()
        {
            // If the current child was removed, the next one has taken its index.
            if (index >= 0 && (index >= parent.ChildCount || parent.children[index] != last))
                index--;

            if (++index >= parent.ChildCount)
                return false;

            last = parent.children[index];
            return true;
        }
    }
}

/// <summary>Is told when its object has moved.</summary>
interface IMoved
{
    void HasMoved();
}

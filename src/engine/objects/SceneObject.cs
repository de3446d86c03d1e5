namespace Glimmerix.Engine;

/// <summary>A named thing in the tree. It has a place, children, and components that give it behaviour.</summary>
public sealed class SceneObject : ILiving
{
    readonly List<Component> components = [];
    bool active = true, isPersistent, isEnding;

    /// <summary>Makes an object at the root of the current scene, or below a parent.</summary>
    public SceneObject(string name, Transform? parent = null) : this(name, new Transform(), parent) { }

    SceneObject(string name, Transform transform, Transform? parent)
    {
        World.Count++;
        Name = name;
        Transform = transform;
        Attach(transform);
        if (parent.IsAlive())
        {
            Layer = parent.Object.Layer;
            transform.SetParent(parent, keepWorld: false);
        }
        else
        {
            World.AddRoot(transform);
            Awakening.Refresh(this);
        }
    }

    /// <summary>Makes an object of the interface: its place is a rectangle.</summary>
    public static SceneObject WithRect(string name, Transform? parent = null) => new(name, new RectTransform(), parent);

    public string Name { get; set; }
    public Transform Transform { get; }
    public RectTransform? Rect => Transform as RectTransform;
    public IReadOnlyList<Component> Components => components;

    /// <summary>From 0 to 31. A camera only draws the layers in its mask, and a ray only hits those in its own.</summary>
    public int Layer { get; set; }

    /// <summary>Its own switch. Whether it runs also depends on everything above it: <see cref="IsActiveInTree"/>.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || IsDestroyed)
                return;

            active = value;
            World.StructureChanged(Transform);
            Awakening.Refresh(this);
        }
    }

    public bool IsActiveInTree { get; internal set; }
    public bool IsDestroyed { get; private set; }

    /// <summary>True once the object, or one above it, was told to outlive scene changes.</summary>
    public bool IsPersistent => Transform.Root.Object.isPersistent;

    /// <summary>The template that built this object, if one did. <see cref="Copy"/> runs it again.</summary>
    internal Func<SceneObject>? Builder { get; set; }

    /// <summary>Lets the object's whole tree outlive scene changes.</summary>
    public void Persist() => Transform.Root.Object.isPersistent = true;

    /// <summary>Sets the layer here and on everything below.</summary>
    public void SetLayerOfTree(int layer)
    {
        Layer = layer;
        foreach (Transform child in Transform)
            child.Object.SetLayerOfTree(layer);
    }

    /// <summary>Adds a component. In an active object it wakes before this returns, unless a template is being built.</summary>
    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"{typeof(T).Name} cannot be added to \"{Name}\": the object is destroyed");

        Attach(component);
        Awakening.Refresh(component);
        return component;
    }

    void Attach(Component component)
    {
        if (component.Owner != null)
            throw new InvalidOperationException($"{component.GetType().Name} belongs to \"{component.Object.Name}\" already");

        component.Owner = this;
        components.Add(component);
    }

    internal void Detach(Component component) => components.Remove(component);

    /// <summary>The first component of this type, base type or interface.</summary>
    public T? Get<T>() where T : class
    {
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T found && !components[i].IsDestroyed)
                return found;

        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first one here or below, depth first.</summary>
    public T? GetInTree<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActiveInTree)
            return null;

        if (Get<T>() is { } own)
            return own;

        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform[i].Object.GetInTree<T>(includeInactive) is { } found)
                return found;

        return null;
    }

    /// <summary>All of them here and below, depth first.</summary>
    public List<T> GetAllInTree<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(this, found, includeInactive);
        return found;

        static void Collect(SceneObject from, List<T> found, bool includeInactive)
        {
            if (!includeInactive && !from.IsActiveInTree)
                return;

            foreach (Component component in from.components)
                if (component is T match && !component.IsDestroyed)
                    found.Add(match);

            foreach (Transform child in from.Transform)
                Collect(child.Object, found, includeInactive);
        }
    }

    /// <summary>The first one here or above.</summary>
    public T? GetInParents<T>(bool includeInactive = false) where T : class
    {
        for (Transform? place = Transform; place != null; place = place.Parent)
            if ((includeInactive || place.Object.IsActiveInTree) && place.Object.Get<T>() is { } found)
                return found;

        return null;
    }

    /// <summary>Sends a message by name to every component that takes it. Answers whether one did.</summary>
    public bool Send(string message, object? argument = null)
    {
        bool taken = false;
        for (int i = 0; i < components.Count; i++)
        {
            Component component = components[i];
            if (component.IsDestroyed)
                continue;

            try
            {
                taken |= component.Take(message, argument);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }

        return taken;
    }

    /// <summary>Runs the template of this object again, and puts the new object below a parent, or at the root.</summary>
    public SceneObject Copy(Transform? parent = null)
    {
        if (Builder is not { } builder)
            throw new InvalidOperationException($"\"{Name}\" cannot be copied: no template made it. Build it with Templates.Make.");

        SceneObject copy = Templates.Make(builder, parent);
        copy.Name = Name;
        return copy;
    }

    /// <summary>Destroys the object and all below it at the end of this frame's work, or that many seconds later.</summary>
    public void Destroy(double delay = 0)
    {
        if (!IsDestroyed)
            World.DestroyLater(this, delay);
    }

    /// <summary>Destroys the object and all below it before this returns.</summary>
    public void DestroyNow()
    {
        if (isEnding)
            return;

        isEnding = true;

        // The lowest objects end first, while the objects above them can still be used.
        Awakening.SwitchOff(this);
        Perish();
        Transform.LeaveTree();
    }

    void Perish()
    {
        // While a component ends, it may destroy or remove others around it, or this object again.
        isEnding = true;
        for (int i = Transform.ChildCount - 1; i >= 0; i = Math.Min(i, Transform.ChildCount) - 1)
            Transform[i].Object.Perish();

        for (int i = components.Count - 1; i >= 0; i = Math.Min(i, components.Count) - 1)
            components[i].Perish();

        if (IsDestroyed)
            return;

        IsDestroyed = true;
        IsActiveInTree = false;
        World.Count--;
    }

    public override string ToString() => IsDestroyed ? $"{Name} (destroyed)" : Name;
}

using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>Makes popups, keeps closed ones for a moment, and knows which of them is in front.</summary>
public partial class Popup
{
    /// <summary>A closed popup that waits for the next opening of its template.</summary>
    public sealed record RecycleInstance(string name, Popup pop)
    {
        /// <summary>After this wait the popup is destroyed.</summary>
        public Wait.Data? waitHandle { get; set; }
    }

    public const int SCREEN_LOCK = BroadcastKey.LockPopup;

    const string basePath = "Prefabs/Popup/";
    const float RecycleTime = 0.1f;

    static readonly LinkedList<RecycleInstance> recycles = [];

    /// <summary>The template of each class of popups; null where a class has several.</summary>
    static readonly Dictionary<Type, string?> templateOf = [];

    /// <summary>All popups from back to front, including closed ones that can be used again.</summary>
    static readonly LinkedList<Popup> opened = [];
    static bool active_ = true, screenLocked;

    /// <summary>Raised with true when a popup hides the scene, and with false when it does so no longer.</summary>
    public static event Action<bool>? OnPopupShowEvents;

    // What the shared buttons sound like; the top bar sets them.
    public static string CloseSound { get; set; } = "";
    public static string CancelSound { get; set; } = "";
    public static string DecideSound { get; set; } = "";
    public static string SelectSound { get; set; } = "";

    /// <summary>Whether a wide popup hides the scene. The narrow rest beside it would look like a second, broken popup.</summary>
    public static bool FillsScreen => opened.Any(static popup => popup.hidesScene && popup.IsWide);

    bool IsWide => ContentsBaseTransform is null || ContentsDefaultWidth >= (int)PopupWidth.Large;

    /// <summary>How many popups there are, including closed ones that can be used again.</summary>
    public static int OpenCount => opened.Count;

    /// <summary>The popup in front, which gets the back key and Enter.</summary>
    public static Popup? Focused
    {
        get
        {
            LinkedListNode<Popup>? node = opened.Last;
            while (node is { Value.IsOpened: false })
                node = node.Previous;

            return node?.Value;
        }
    }

    /// <summary>Whether no other popup lies over this one.</summary>
    public bool IsInFront => active_ && Focused == this;

    public static new bool IsShown => active_ && OpenCount > 0;

    /// <summary>Whether popups are visible at all. They are switched off during a play.</summary>
    public static bool IsActive
    {
        get => active_;
        set
        {
            if (active_ == value)
                return;

            active_ = value;
            ShowRoot(value);
            UpdateScreenLock(value);
            foreach (Popup popup in opened.ToArray())
            {
                if (popup.IsDestroyed)
                    opened.Remove(popup);
                else
                    popup.UpdateSceneHiding();
            }
        }
    }

    /// <summary>Registers a popup in the usual frame. The name is that by which it is opened.</summary>
    /// <param name="build">Fills the frame, and sets the popup's parts.</param>
    public static void AddTemplate<T>(string name, PopupWidth width, Action<PopupFrame, T> build) where T : Popup, new() =>
        AddTemplate<T>(name, () =>
        {
            var frame = new PopupFrame(name, width);
            build(frame, frame.Serve(new T()));
            return frame.Root;
        });

    /// <summary>Registers a popup that doesn't look like the others.</summary>
    public static void AddTemplate<T>(string name, Func<SceneObject> build) where T : Popup
    {
        Templates.Add(basePath + name, build);
        if (!templateOf.TryAdd(typeof(T), name))
            templateOf[typeof(T)] = null;
    }

    /// <summary>The name of the class's only template. A class without one is named itself, and no popup will be found.</summary>
    internal static string TemplateOf<T>() where T : Popup => templateOf.GetValueOrDefault(typeof(T)) ?? typeof(T).Name;

    /// <summary>Uses a closed popup again, or makes a new one. Null if there is no such template, or no place for popups.</summary>
    public static Popup? Load(string popName, bool foremost)
    {
        if (PopupRoot.Instance.Live() is not { } root)
            return null;

        if (active_)
            Pointer.Main.Rest();

        Transform layer = foremost && root.ForemostCanvasTrans is { } front ? front : root.Transform;
        if (CancelDestroyWithRecycle(popName) is { } parked)
        {
            if (parked.Transform.Parent != layer)
                parked.Transform.SetParent(layer, keepWorld: false);

            parked.ToFront();
            root.AddPopup(parked);
            return parked;
        }

        if (Templates.Make(basePath + popName, layer) is not { } made)
        {
            Missing.Note("template", basePath + popName);
            return null;
        }

        if (made.Get<Popup>() is not { } popup)
        {
            made.Destroy();
            return null;
        }

        made.Name = popName;
        popup.HidePopupBase();
        root.AddPopup(popup);
        return popup;
    }

    public void ToFront()
    {
        Transform.ToFront();
        Enlist();
    }

    /// <summary>Puts the popup in front of all others, except for those of the foremost layer.</summary>
    void Enlist()
    {
        opened.Remove(this);
        LinkedListNode<Popup>? below = opened.Last;
        while (!IsForemost && below is { Value.IsForemost: true })
            below = below.Previous;

        if (below is null)
            opened.AddFirst(this);
        else
            opened.AddAfter(below, this);
    }

    bool IsForemost => Transform.Parent is { } layer && layer == PopupRoot.Instance.Live()?.ForemostCanvasTrans;

    public void DoDestroy()
    {
        if (isDestroy)
            return;

        (paramBuffer, isDestroy) = (null, true);
        Object.Destroy();
    }

    public void DoDestroyWithRecycle()
    {
        string name = GetRecycleName(Object.Name);
        var parked = new RecycleInstance(name, this);
        recycles.AddLast(parked);
        parked.waitHandle = Wait.Active(RecycleTime, isUsingLock: false, _ =>
        {
            if (FindRecycleNode(name) is not { } node)
                return;

            RemoveRecycleNode(node);
            DestroyIfAlive(node.Value.pop);
        });
    }

    public static Popup? CancelDestroyWithRecycle(string popName)
    {
        while (FindRecycleNode(popName) is { } node)
        {
            RemoveRecycleNode(node);
            if (node.Value.pop is { IsDestroyed: false, isDestroy: false } popup)
                return popup;
        }

        return null;
    }

    public static LinkedListNode<RecycleInstance>? FindRecycleNode(string recycleName)
    {
        LinkedListNode<RecycleInstance>? node = recycles.First;
        while (node != null && node.Value.name != recycleName)
            node = node.Next;

        return node;
    }

    public static void RemoveRecycleNode(LinkedListNode<RecycleInstance> node)
    {
        Wait.Stop(node.Value.waitHandle);
        node.Value.waitHandle = null;
        recycles.Remove(node);
    }

    public static string GetRecycleName(string name) => name;

    public static void DoDestroyAllRecycles()
    {
        while (recycles.First is { } node)
        {
            RemoveRecycleNode(node);
            DestroyIfAlive(node.Value.pop);
        }
    }

    static void DestroyIfAlive(Popup popup)
    {
        if (popup.IsAlive())
            popup.DoDestroy();
    }

    /// <summary>Closes every popup, with or without an answer to its opener.</summary>
    public static void CloseAll(bool isAbort)
    {
        foreach (Popup popup in opened.ToArray())
        {
            if (popup.IsAlive() && isAbort)
                popup.Abort();
            else if (popup.IsAlive())
                popup.Close();

            opened.Remove(popup);
        }
    }

    /// <summary>
    /// Destroys all popups, and makes new ones visible again. Popups that fade out or are kept for later have to go, too, since they would
    /// still read data that a restart removes.
    /// </summary>
    public static void Purge()
    {
        CloseAll(isAbort: true);
        DoDestroyAllRecycles();
        World.FindAll<Popup>(includeInactive: true).ForEach(static popup => popup.DoDestroy());
        active_ = true;
        ShowRoot(true);
        UpdateScreenLock(false);
    }

    static void ShowRoot(bool visible)
    {
        if (!PopupRoot.Instance.IsAlive())
            return;

        if (visible)
            PopupRoot.Instance.Show();
        else
            PopupRoot.Instance.Hide();
    }

    static void UpdateScreenLock(bool value)
    {
        if (screenLocked == value || IsShown != value)
            return;

        screenLocked = value;
        BroadcastTunnel<int, bool>.Notify(SCREEN_LOCK, value);
    }
}

namespace Glimmerix.Ui.Kit;

/// <summary>
/// Draws the widgets below it, in a single call for each material, and only what is within its clip rectangle. It updates once in each
/// frame, after all other components, if its <see cref="UIRoot"/> allows it.
/// </summary>
public sealed partial class UIPanel : Component, ILateFrame
{
    public enum UPDATE_STATE { Ready, Finished }

    /// <summary>
    /// For panels in which everything moves all the time. Memory is reserved once for all widgets, even inactive ones, and all of them are
    /// written in each frame.
    /// </summary>
    public bool fixedRendering;

    /// <summary>Whether widgets also write normals and tangents, for shaders with light.</summary>
    public bool generateNormals;

    /// <summary>Whether the panel covers objects behind it that are drawn later.</summary>
    public bool depthPass;

    readonly BetterList<UIWidget> widgetList = new(16);
    readonly BetterList<RenderSet> renderSets = new(4);
    UPDATE_STATE state;
    Affine worldToLocal = Affine.Identity;
    int layer = -1;
    bool isFixedReady, depthChanged, anyChanged, isMatrixCurrent, checkVisibility, capacityChanged = true;
    Camera? camera;
    UIRoot? ownRoot;
    bool isRootKnown;

    /// <summary>Whether the panel has been updated in this frame.</summary>
    public UPDATE_STATE updateState
    {
        get => state;
        set
        {
            state = value;
            if (value == UPDATE_STATE.Ready)
                isMatrixCurrent = false;
        }
    }

    public UIRoot? root
    {
        get
        {
            if (!isRootKnown)
                ResetRoot();

            return ownRoot.Live();
        }
    }

    /// <summary>Looks up the root again after the panel was moved in the tree.</summary>
    public void ResetRoot() => (ownRoot, isRootKnown) = (Object.GetInParents<UIRoot>(includeInactive: true), true);

    /// <summary>Finds the panel of an object. <paramref name="createIfMissing"/> makes one at the top of the tree.</summary>
    public static UIPanel? Find(Transform trans, bool createIfMissing = true)
    {
        if (trans.Object.GetInParents<UIPanel>(includeInactive: true) is { } found)
            return found;

        if (!createIfMissing || trans.Parent is null)
            return null;

        Transform top = trans.Root;
        UIPanel made = top.Object.Add<UIPanel>();
        SetChildLayer(top, top.Object.Layer);
        return made;
    }

    /// <summary>Sets the layer of everything below but other panels.</summary>
    public static void SetChildLayer(Transform t, int layer)
    {
        foreach (Transform child in t)
        {
            if (child.Object.Get<UIPanel>() != null)
                continue;

            child.Object.Layer = layer;
            SetChildLayer(child, layer);
        }
    }

    public void AddWidget(UIWidget w)
    {
        if (w.material is not { } material)
            return;

        if (!widgetList.Contains(w))
            widgetList.Add(w);

        RegistRenderSet(w, material);
    }

    /// <param name="index">The widget's index in the list, or -1 to look for it.</param>
    public void RemoveWidget(UIWidget w, int index, bool isUnregistRenderSet)
    {
        widgetList.RemoveAt(index < 0 ? widgetList.IndexOf(w) : index);
        if (isUnregistRenderSet)
            UnregistRenderSet(w, w.material);

        w.ClearPanel_Internal();
    }

    public int FindRenderSet(Material? mat)
    {
        for (int i = 0; i < renderSets.size; i++)
            if (renderSets[i].mat == mat)
                return i;

        return -1;
    }

    public RenderSet? GetRenderSet(Material? mat) => FindRenderSet(mat) is >= 0 and var index ? renderSets[index] : null;

    public void RegistRenderSet(UIWidget w, Material mat)
    {
        if (GetRenderSet(mat) is not { } set)
            renderSets.Add(set = new RenderSet(mat));

        if (set.wds.Contains(w))
            return;

        set.wds.Add(w);
        set.depthChanged = true;
        set.changed = true;
        depthChanged = true;
        anyChanged = true;
    }

    public void UnregistRenderSet(UIWidget w, Material? mat)
    {
        if (GetRenderSet(mat) is not { } set)
            return;

        set.wds.Remove(w);
        set.changed = true;
        anyChanged = true;
    }

    /// <summary>Redraws all widgets of a material. With <paramref name="sort"/> they are sorted again, too.</summary>
    public void MarkMaterialAsChanged(Material? mat, bool sort)
    {
        if (GetRenderSet(mat) is not { } set)
            return;

        if (sort)
        {
            set.depthChanged = true;
            depthChanged = true;
        }

        if (!fixedRendering)
        {
            set.changed = true;
            anyChanged = true;
        }
    }

    protected override void Enabling()
    {
        UIRoot.AddPanel(this);
        for (int i = 0; i < widgetList.size; i++)
            AddWidget(widgetList[i]);

        checkVisibility = true;
    }

    protected override void FirstFrame() => layer = Object.Layer;

    protected override void Disabling()
    {
        UIRoot.RemovePanel(this);
        CleanUp(force: false);
    }

    protected override void Destroying()
    {
        for (int i = 0; i < widgetList.size; i++)
            widgetList[i].ClearPanel_Internal();
    }
}

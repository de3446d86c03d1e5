/*
 * Brings the panel's draw calls up to date, unless the state is already Finished. LateFrame finds
 * the panel's matrix and clip edges, then which widgets are visible and where, and then sorts the
 * render sets, reserves their memory and fills them. The steps hand on work by flags;
 * checkVisibility is read by several of them and is therefore reset only at the end. Refresh runs
 * the same steps at once, and with fixed rendering it first assigns the widgets and makes the draw
 * calls.
 */
namespace Glimmerix.Ui.Kit;

/// <summary>The update of a panel, once in each frame.</summary>
public sealed partial class UIPanel
{
    public void LateFrame()
    {
        if (state == UPDATE_STATE.Finished)
            return;

        if (!fixedRendering)
        {
            // Lets a later switch to fixed rendering run its preparation again.
            isFixedReady = false;
            DropWidgets();
        }
        else if (!isFixedReady)
        {
            // Refresh sets isFixedReady and then calls LateFrame again, which gets past this
            // branch.
            Refresh();
            return;
        }

        UpdateTransformMatrix();
        UpdateTransforms();
        if (state == UPDATE_STATE.Finished)
            return;

        UpdateLayer();
        UpdateSort();
        UpdateCapacity();
        FillSets();

        UpdateDrawcalls();
        checkVisibility = false;
        updateState = UPDATE_STATE.Finished;
    }

    void FillSets()
    {
        for (int i = 0; i < renderSets.size; i++)
        {
            RenderSet set = renderSets[i];
            if (!fixedRendering && !set.changed && !checkVisibility)
                continue;

            // Reset before Fill, since Fill sets it again if the draw call has to be dropped in
            // the next update.
            set.changed = false;
            Fill(set);

            // An empty set was removed, so the next one is at its index now.
            if (i < renderSets.size && renderSets[i] != set)
                i--;
        }
    }

    /// <summary>Updates everything at once, after many changes.</summary>
    public void Refresh()
    {
        List<UIWidget> below = Object.GetAllInTree<UIWidget>(includeInactive: fixedRendering);
        foreach (UIWidget widget in below)
            widget.LateFrame();

        checkVisibility = true;
        // Widgets below may belong to another panel, so only those for which Find gives this one
        // are taken.
        if (fixedRendering)
            RefreshFixedRenderMode(below.FindAll(widget => Find(widget.Transform, createIfMissing: false) == this));

        updateState = UPDATE_STATE.Ready;
        LateFrame();
    }

    void RefreshFixedRenderMode(List<UIWidget> below)
    {
        isFixedReady = true;
        foreach (UIWidget widget in below)
            widget.ForceSetFixedRenderPanel(this);

        FireUpdateCapacity();
        for (int i = 0; i < renderSets.size; i++)
        {
            GetDrawCall(renderSets[i], createIfMissing: true);
            // Counts at least one quad, so that BeginUpdate clears the corners 0 to 3 even if the
            // set writes none.
            renderSets[i].prevVertexCount = Math.Max(4, renderSets[i].prevVertexCount);
        }
    }

    void DropWidgets()
    {
        // Runs backwards, so that a removal doesn't shift the widgets still to be checked.
        for (int i = widgetList.size - 1; i >= 0; i--)
            if (!widgetList[i].IsLive || widgetList[i].material is null)
                RemoveWidget(widgetList[i], i, isUnregistRenderSet: true);
    }

    void UpdateTransforms()
    {
        anyChanged = false;
        for (int i = 0; i < widgetList.size && state != UPDATE_STATE.Finished; i++)
        {
            UIWidget widget = widgetList[i];
            // With fixed rendering DropWidgets doesn't run, so destroyed widgets can still be in
            // the list.
            if (widget.IsDestroyed)
                continue;

            int before = widget.visibleFlag;
            widget.UpdateChanged();
            if (widget.isChanged || checkVisibility)
                widget.visibleFlag = IsVisible(widget) ? 1 : 0;
            else if (!widget.visible)
                widget.visibleFlag = 0;

            // Skips a widget that stays hidden, even if it moved, and one that stays visible
            // without a change. If the flag goes from 1 to 0 it continues, as the set must be
            // written again without this widget.
            if (widget.visibleFlag == before && (before == 0 || (!widget.isChanged && !checkVisibility)))
                continue;

            MarkMaterialAsChanged(widget.material, sort: false);
            // The panel's matrix may be what changed, and then the placed corners of unchanged
            // widgets are outdated as well.
            if (checkVisibility)
                widget.UpdateGeometryForce(worldToLocal, generateNormals);
            else
                widget.UpdateGeometry(worldToLocal, generateNormals);
        }
    }

    void UpdateLayer()
    {
        if (layer == Object.Layer)
            return;

        layer = Object.Layer;
        // The camera was chosen by layer, so the Camera property has to search again.
        camera = null;
        SetChildLayer(Transform, layer);
        foreach (UIDrawCall call in drawCalls.Items)
            call.Object.Layer = layer;
    }

    void UpdateSort()
    {
        if (!depthChanged && !checkVisibility)
            return;

        depthChanged = false;
        for (int i = 0; i < renderSets.size; i++)
            if (renderSets[i].depthChanged || checkVisibility)
                renderSets[i].Sort();
    }

    void UpdateCapacity()
    {
        if (capacityChanged)
            FireUpdateCapacity();
    }

    /// <summary>Reserves memory for all widgets at once, so that the lists don't have to grow later.</summary>
    void FireUpdateCapacity()
    {
        capacityChanged = false;
        for (int i = 0; i < renderSets.size; i++)
        {
            RenderSet set = renderSets[i];
            // With fixed rendering the lists are padded to their capacity, so this also affects
            // how many corners are drawn.
            set.Reserve(CalcCapacity(set.mat, widgetList, 0, widgetList.size), generateNormals);
            set.ReserveWidgets(widgetList.Capacity);
        }
    }

    /// <summary>The highest number of corners that these widgets of a material can have.</summary>
    public static int CalcCapacity(Material mat, BetterList<UIWidget> widgets, int start, int end)
    {
        // Hidden widgets count as well, so one can appear later without the lists growing. Two
        // widgets of this material with capacities of 4 and 16 give 20; the one at the index end
        // is left out.
        int sum = 0;
        for (int i = start; i < end; i++)
            if (widgets[i].material == mat)
                sum += widgets[i].vertexCapacity;

        return sum;
    }
}

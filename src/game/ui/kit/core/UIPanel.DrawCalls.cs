/*
 * Keeps a draw call for a render set and refills it from the set's widgets. Fill lets the set
 * write its corners, hands the arrays to the draw call and ends the set's update; it makes the
 * draw call when there is something to draw and drops it when there isn't. UpdateDrawcalls puts
 * the draw calls where the panel is, since the corners are in the panel's units.
 */
using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>The objects that draw a panel's widgets, one a material.</summary>
public sealed partial class UIPanel
{
    readonly BetterList<UIDrawCall> ownDrawCalls = new(4);

    public BetterList<UIDrawCall> drawCalls
    {
        get
        {
            // Runs backwards, so that RemoveAt shifts only entries that were already checked.
            for (int i = ownDrawCalls.size - 1; i >= 0; i--)
                if (ownDrawCalls[i].IsDestroyed)
                    ownDrawCalls.RemoveAt(i);

            return ownDrawCalls;
        }
    }

    public UIDrawCall? GetDrawCall(RenderSet rs, bool createIfMissing)
    {
        foreach (UIDrawCall call in drawCalls.Items)
            if (call.renderSet == rs)
                return call;

        if (!createIfMissing)
            return null;

        // The object gets no parent here, so UpdateDrawcalls can use the panel's world placement
        // as its local one.
        var made = new SceneObject($"_UIDrawCall [{rs.mat.Name}]") { Layer = Object.Layer };
        made.Persist();
        UIDrawCall added = made.Add(new UIDrawCall { renderSet = rs, material = rs.mat });
        ownDrawCalls.Add(added);
        return added;
    }

    void Fill(RenderSet set)
    {
        // Write comes first, as BeginUpdate takes the number of written corners from the list's
        // size and then pads it.
        set.Write(generateNormals);
        set.BeginUpdate(generateNormals, fixedRendering);
        if (set.verts.size > 0)
        {
            UIDrawCall call = GetDrawCall(set, createIfMissing: true)!;
            call.depthPass = depthPass;
            call.Set(set.verts, generateNormals ? set.norms : null, generateNormals ? set.tans : null, set.uvs, set.cols);
        }
        else if (!fixedRendering)
        {
            Drop(GetDrawCall(set, createIfMissing: false));
            if (set.wds.size == 0)
                renderSets.Remove(set);
        }

        // If nothing is left to draw, the draw call is removed in the next update.
        set.changed = !fixedRendering && set.currentVertexCount == 0 && set.prevVertexCount > 0;
        // Comes last, as it overwrites prevVertexCount, which was just compared. Without fixed
        // rendering, if 8 corners become 0, this update draws 8 cleared ones and sets changed; the
        // next finds 0 before and 0 now, and drops the draw call.
        set.EndUpdate();
    }

    void Drop(UIDrawCall? call)
    {
        if (call is null)
            return;

        ownDrawCalls.Remove(call);
        call.Object.DestroyNow();
    }

    /// <summary>Passes clipping and position on to the draw calls.</summary>
    public void UpdateDrawcalls()
    {
        Vector4 clip = default;
        if (clipping != UIDrawCall.Clipping.None)
        {
            // A draw call takes half the size: a range of (10, 0, 200, 100) becomes (10, 0, 100,
            // 50).
            Vector2 half = ClipSize / 2;
            clip = new Vector4(clipRange.X, clipRange.Y, half.X, half.Y);
        }

        foreach (UIDrawCall call in drawCalls.Items)
        {
            call.clipping = clipping;
            call.clipRange = clip;
            call.clipSoftness = clipSoftness;
            call.depthPass = depthPass;
            Transform place = call.Transform;
            (place.LocalPosition, place.LocalRotation, place.LocalScale) = (Transform.Position, Transform.Rotation, Transform.WorldScale);
        }
    }

    /// <summary>Removes the draw calls, and the sets of widgets. With fixed rendering those stay, unless forced.</summary>
    public void CleanUp(bool force)
    {
        // Drop also takes the call out of the list, which is what ends this loop.
        while (ownDrawCalls.size > 0)
            Drop(ownDrawCalls[ownDrawCalls.size - 1]);

        if (!fixedRendering || force)
            renderSets.ClearAndFillDefault();
    }
}

/*
 * Collects the corners of the widgets of one material, so that one draw call can show them. An
 * update runs Write, BeginUpdate and EndUpdate in this order: the widgets append their corners,
 * the lists are padded, and once the draw call has the arrays, the sizes go back to 0. The arrays
 * themselves stay, as the mesh refers to them. A changed order needs Sort before Write, since
 * corners follow the order of the widgets.
 */
using System.Numerics;

namespace Glimmerix.Ui.Kit;

public sealed partial class UIPanel
{
    /// <summary>The widgets of one material in the order of drawing, and all their corners in one list.</summary>
    public sealed class RenderSet(Material mat)
    {
        const int Quad = 4;

        public readonly Material mat = mat;
        public readonly BetterList<Vector3> verts = new(Quad);
        public readonly BetterList<Vector2> uvs = new(Quad);
        public readonly BetterList<Color32> cols = new(Quad);
        public readonly BetterList<Vector3> norms = new(Quad);
        public readonly BetterList<Vector4> tans = new(Quad);
        public readonly BetterList<UIWidget> wds = new(16);
        /// <summary>
        /// The first asks UpdateSort for a new order, the second asks FillSets for new corners.
        /// </summary>
        public bool depthChanged, changed;
        public int prevVertexCount, currentVertexCount;

        public void Reserve(int capacity, bool useNormal)
        {
            verts.Reserve(capacity);
            uvs.Reserve(capacity);
            cols.Reserve(capacity);
            if (!useNormal)
                return;

            norms.Reserve(capacity);
            tans.Reserve(capacity);
        }

        public void ReserveWidgets(int capacity) => wds.Reserve(capacity);

        /// <summary>Keeps at least the last number of corners. The unused ones are set to 0, so that they aren't visible.</summary>
        internal void BeginUpdate(bool useNormal, bool fixedRenderMode)
        {
            currentVertexCount = verts.size;
            if (prevVertexCount > currentVertexCount)
                Array.Clear(verts.buffer, currentVertexCount, prevVertexCount - currentVertexCount);

            // With 12 corners before and 8 now, those from 8 to 11 were just cleared and the size
            // stays 12 for this update. With fixed rendering the size is the whole capacity, so
            // the draw call can keep its indices until the capacity changes.
            verts.size = uvs.size = cols.size = fixedRenderMode ? verts.Capacity : Math.Max(prevVertexCount, currentVertexCount);
            if (useNormal)
                norms.size = tans.size = verts.size;
        }

        internal void EndUpdate()
        {
            // Stores the count without the padding, so without fixed rendering the cleared corners
            // are gone one update later.
            prevVertexCount = currentVertexCount;
            verts.Clear();
            uvs.Clear();
            cols.Clear();
            norms.Clear();
            tans.Clear();
        }

        /// <summary>Sorts the widgets. Equal ones keep their order.</summary>
        internal void Sort()
        {
            depthChanged = false;
            UIWidget[] order = wds.buffer;
            for (int i = 1; i < wds.size; i++)
            {
                UIWidget moving = order[i];
                int at = i;
                // Stops at the first widget that isn't greater, so a list that is almost in order
                // takes few moves.
                for (; at > 0 && UIWidget.CompareFunc(order[at - 1], moving) > 0; at--)
                    order[at] = order[at - 1];

                order[at] = moving;
            }
        }

        internal void Write(bool useNormal)
        {
            // UpdateTransforms sets the flag, so it has to run before. Hidden widgets leave no gap
            // in the lists.
            for (int i = 0; i < wds.size; i++)
                if (wds[i].visibleFlag == 1)
                    wds[i].WriteToBuffers(verts, uvs, cols, useNormal ? norms : null, useNormal ? tans : null);
        }
    }
}

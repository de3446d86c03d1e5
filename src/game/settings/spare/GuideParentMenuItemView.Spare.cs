/*
 * Hands out one reusable parameter object and rebuilds the child entries when their data changes.
 */
namespace Glimmerix.Settings;

public sealed partial class GuideParentMenuItemView
{
    public Param GetParam() => paramBuffer ??= new Param();

    public void RefreshParam(Param p) => Take(p);

    /// <summary>Makes its entries again, and changes its height to fit them.</summary>
    public void RefreshChildList(Param p, Action<short> callback)
    {
        // The objects go first, because Clear drops the references by which they are reached here.
        foreach (GuideChildMenuItemView entry in itemViewdict.Values)
            entry.Object.DestroyNow();

        itemViewdict.Clear();
        SetItem(p, callback);
        element.SetHeight(element.tweenState && p.count > 0 ? element.GetExpandedHeight() : -1);
    }
}

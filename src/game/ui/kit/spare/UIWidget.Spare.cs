namespace Glimmerix.Ui.Kit;

public abstract partial class UIWidget
{
    UIRoot? ownRoot;

    public Transform cachedTransform => Transform;

    /// <summary>Whether the widget keeps its material when it gets another panel.</summary>
    public bool keepMaterial => OnKeepMaterial || isFixed;

    protected virtual bool OnKeepMaterial => false;

    public virtual void MarkAsChanged() => isChanged = true;

    public UIRoot? root
    {
        get
        {
            if (!isRootKnown)
                (ownRoot, isRootKnown) = (Object.GetInParents<UIRoot>(includeInactive: true), true);

            return ownRoot.Live();
        }
    }

    public UIPanel? panel
    {
        get
        {
            if (ownPanel is null)
                CreatePanel();

            return ownPanel;
        }
    }

    /// <summary>Removes the widget from its panel before its material changes. Call <see cref="ResetPanelEnd"/> after that.</summary>
    public UIPanel? ResetPanelBegin()
    {
        UIPanel? before = ownPanel;
        LeavePanel();
        isChanged = true;
        return before;
    }

    public void ResetPanelEnd(UIPanel? panel)
    {
        if (!Enabled)
            return;

        if (panel is null)
            CreatePanel();
        else
            Join(panel, isFixed);
    }

    /// <summary>Looks for the panel again, after the object got another parent.</summary>
    public void CheckParent()
    {
        if (ownPanel is null || UIPanel.Find(Transform, createIfMissing: false) == ownPanel)
            return;

        LeavePanel();
        if (!keepMaterial)
            material = null;

        CreatePanel();
    }
}

using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>Shows the maker's logo, then the partner's.</summary>
public sealed partial class EntryView : SceneView, IEachFrame
{
    public enum EVENT { DoneQuorva, DonePartner }

    public Image? background;
    public UICache quorva = null!, partner = null!;

    /// <summary>Whether a logo is shown. Setting it begins with the first one, or ends both.</summary>
    public bool Play
    {
        get => quorva.IsActive || partner.IsActive;
        set
        {
            partner.AnimationPlayAndShow(false, false);
            quorva.AnimationPlayAndShow(value, true);
        }
    }

    protected override void WakeUp()
    {
        quorva.Rebuild(false);
        partner.Rebuild(false);
    }

    public void EachFrame()
    {
        if (quorva.AnimationAutoHide())
        {
            partner.AnimationPlayAndShow(true, true);
            DoEvent(EVENT.DoneQuorva, Object);
        }
        else if (partner.AnimationAutoHide())
        {
            DoEvent(EVENT.DonePartner, Object);
        }
    }
}

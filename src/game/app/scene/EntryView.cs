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
            partner.AnimationPlayAndShow(play: false, isRewind: false);
            quorva.AnimationPlayAndShow(value, isRewind: true);
        }
    }

    protected override void WakeUp()
    {
        quorva.Rebuild(visible: false);
        partner.Rebuild(visible: false);
    }

    public void EachFrame()
    {
        if (quorva.AnimationAutoHide())
        {
            partner.AnimationPlayAndShow(play: true, isRewind: true);
            DoEvent(EVENT.DoneQuorva, Object);
        }
        else if (partner.AnimationAutoHide())
        {
            DoEvent(EVENT.DonePartner, Object);
        }
    }
}

using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>Lists the groups from which an event's card can be chosen. The player can also choose later.</summary>
public sealed class ChangeEventSelectGroupPopup : ChangeGroupPopup
{
    public new sealed class Params : ChangeGroupPopup.Params
    {
        public string? eventSelectDesc;
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        MessageString = ((Params)Shown).eventSelectDesc ?? "";
        MessageVisible = MessageString.Length > 0;
        BtnCancelString = Say(LocaleCodes.POINT_REWARD_POPUP_LATER_BUTTON);
        BtnCancelVisible = MessageVisible;
    }
}

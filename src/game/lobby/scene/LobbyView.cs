using Glimmerix.App;
using Glimmerix.Pass;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>What the lobby shows: the strip of tickets, the news and the marks, around the personal area.</summary>
public sealed class LobbyView : SceneView
{
    /// <summary>The wait ends with the clip. This only has to be longer than any opening.</summary>
    const float LongestOpening = 999;

    public enum BUTTON_TYPE { Inventory, Mission, Store, Collection }

    public enum EVENT
    {
        Ready, Inventory, Mission, Store, Message, MissionEvent, Ad, StarLeagueInfo, StarRewardInfo, WeeklyRewardInfo, MyLobbyBgStoreOpen,
        MyLobbyEffect, MyCollection, Help,
    }

    public sealed record ButtonLabelInfo(BUTTON_TYPE mType, Label label);

    /// <summary>Everything that can be pressed outside the personal area.</summary>
    public SceneObject buttonObjs = null!;
    public ClipPlayer openAnim = null!;
    public Label readyText = null!;

    /// <summary>The text of the button that hides the personal area or shows it again.</summary>
    public Label effectText = null!;

    public RawImage readyAutograph = null!;

    public List<ButtonLabelInfo> ButtonLabels { get; } = [];
    public LobbyNewsView NewsView { get; set; } = null!;
    public ClipPlayer MyLobbyAnim { get; set; } = null!;
    public LobbyMyLobbyView MyLobbyView { get; set; } = null!;
    public SceneObject MyLobbyAnimObj => MyLobbyAnim.Object;
    public SceneObject MyLobbyObj => MyLobbyView.Object;

    public override void Show()
    {
        base.Show();
        SwitchLayout(true);
        if (TutorialControl.Step <= 0)
            return;

        openAnim.ForcePlay(rewind: true);
        Wait.ActiveWithProgress(LongestOpening, isUsingLock: true, wait =>
        {
            if (!openAnim.IsAlive() || !openAnim.IsPlaying)
                Wait.Stop(wait);
        });
    }

    public override void Hide()
    {
        base.Hide();
        SwitchLayout(false);
    }

    // A canvas always fills the screen, even if its parent is moved away. So its contents have to be moved.
    void SwitchLayout(bool visible)
    {
        if (visible)
            OrvelExtension.ShowTransform(openAnim.Transform);
        else
            OrvelExtension.HideTransform(openAnim.Transform);
        SetMenuButton(visible);
    }

    public void SetMenuButton(bool isActive) => buttonObjs.Active = isActive;
    public void EventBannerMyLobbyStore() => DoEvent(EVENT.MyLobbyBgStoreOpen, null);

    /// <summary>If the equipped artist pack has an autograph for the ready button, it replaces the button's text.</summary>
    public void SetReadyBtn(ArtistPackDataControl.Data? data)
    {
        WWWManaged.Cancel(readyAutograph);
        if (data?.AutographOn(AutographButton.Ready) is { } autograph)
            URLsControl.SetCdnTexture(readyAutograph, autograph, handleResult: (isLoaded, _) => ShowAutograph(isLoaded));
        else
            ShowAutograph(false);
    }

    void ShowAutograph(bool isShown) => (readyAutograph.Object.Active, readyText.Object.Active) = (isShown, !isShown);

    protected override void Destroying() => readyAutograph.Texture = null;
}

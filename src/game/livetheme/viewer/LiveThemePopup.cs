using System.Numerics;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.LiveThemes;

/// <summary>The viewer: a 3D card in front of its member's background, with the other members and the buttons.</summary>
public sealed partial class LiveThemePopup : Popup<LiveThemePopup.Params>, IEachFrame
{
    /// <summary>A card is sent as its member's index.</summary>
    public enum EVENT { Sound, Video, RotateReset, Card, PortraitMode, LandscapeMode }

    public new sealed class Params : Popup.Params
    {
        public required WWWFile.DownloadPath? emblemPath;
        public required string groupName, liveThemeName;
        public required bool isLeader;
        public required List<LiveThemeCardSmallView.Params?> liveThemeCardParams;
        public required (short Preset, Color32 Color)? aura;
        public required Member member;

        /// <summary>Called when the videos are closed. That also happens if a change of scene closes the popup without a result.</summary>
        public required Action closed;
    }

    /// <summary>The data that change with the card.</summary>
    public sealed class Member
    {
        public required int index;
        public required string artistName;
        public required WWWFile.DownloadPath? backgroundPath;
        public required LiveThemeCardLargeView.Params cardParam;
        public required LiveThemeItemState soundState, videoState;
        public required LiveThemeCanvas.LivePhoto? livePhoto;
    }

    // In seconds after a refresh. When a card turns over to another member, its pictures change while its back is visible.
    const float AuraDelay = 0.35f, CardDelay = 0.5f, TouchDelay = 1.2f;

    /// <summary>How far the background moves against the pointer: at most this part of its size, and this much for each unit.</summary>
    const float MostParallax = 0.025f, ParallaxRate = 0.05f;

    Wait.Data?[] waits = [];
    Vector2? pointer;

    public bool IsVideoPlaying { get; private set; }

    /// <summary>Whether only the card is shown, as large as the window allows.</summary>
    public bool IsPortrait
    {
        get => portraitThemeUI.Active;
        set
        {
            portraitThemeUI.Active = value;
            landscapeButton.Active = value;
            portraitButton.Active = !value;
            cardArea.Active = !value;
            LiveThemeCanvasControl.SetPresentation(isPortrait: value);
        }
    }

    public void SwitchTo(Member member)
    {
        Shown.member = member;
        AddTorque.isAvailableRotate = false;
        LiveThemeCanvasControl.RotateAnimationPlay();
        Refresh();
    }

    public void RefreshButton()
    {
        SetButton(soundButton, Shown.member.soundState);
        SetButton(videoButton, Shown.member.videoState);
    }

    public void DisableButtons() => soundButton.Interactable = videoButton.Interactable = false;

    public void VideoPlay()
    {
        IsVideoPlaying = true;
        DisableButtons();
        LiveThemeCanvasControl.PlayVideo(VideoStop);
    }

    public void VideoStop()
    {
        IsVideoPlaying = false;
        RefreshButton();
        LiveThemeCanvasControl.CurrentVideoStop();
    }

    public override void OnBack()
    {
        if (IsPortrait)
            DoEvent(EVENT.LandscapeMode, null);
        else
            base.OnBack();
    }

    /// <summary>Moves the background with the pointer. It is larger than the window, so that no edge appears.</summary>
    public void EachFrame()
    {
        RectTransform picture = background.Object.Rect!;
        Vector2 shape = background.Texture is { } texture ? new(texture.Width, texture.Height) : Canvas.DesignSize;
        Vector2 scale = Canvas.FullSize / shape / (1 - 2 * MostParallax), size = shape * Math.Max(scale.X, scale.Y);
        Vector2 moved = picture.AnchoredPosition - FollowPointer() / Canvas.ScaleFactor * ParallaxRate;
        (picture.SizeDelta, picture.AnchoredPosition) = (size, Vector2.Clamp(moved, -MostParallax * size, MostParallax * size));
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        LiveThemeCanvasControl.InitMedia(stage);
        IsPortrait = leader.Active = false;
        themeCards.Show(Shown.liveThemeCardParams);
        emblem.UpdateEmblem(Shown.emblemPath);
        (groupName.Text, liveThemeName.Text) = (Shown.groupName, Shown.liveThemeName);
    }

    protected override void OnRefresh()
    {
        backgroundAnim.ForcePlay(rewind: true);
        RefreshButton();
        LiveThemeCanvasControl.HideAura();
        StopWaits();
        waits =
        [
            Wait.Active(AuraDelay, isUsingLock: true, _ => ShowAura()), Wait.Active(CardDelay, isUsingLock: true, _ => ShowCard()),
            Wait.Active(TouchDelay, isUsingLock: true, static _ => AddTorque.isAvailableRotate = true),
        ];
        liveThemeCardSelectEffect.Transform.SetParent(themeCards.CardOf(Shown.member.index)?.Transform ?? Transform, keepWorld: false);
        liveThemeCardSelectEffect.Transform.ToBack();
    }

    protected override void OnClose()
    {
        StopWaits();
        IsVideoPlaying = false;
        TurnPage();
        LiveThemeCanvasControl.HideLiveThemeCanvas();
        Shown.closed();
    }

    void StopWaits() => Array.ForEach(waits, static wait => Wait.Stop(wait));

    void ShowAura()
    {
        if (Shown.aura is var (preset, color))
            LiveThemeCanvasControl.RefreshAura(preset, color);
    }

    void ShowCard()
    {
        Member member = Shown.member;
        URLsControl.SetCdnTexture(background, member.backgroundPath, autoEnabled: true);
        artistName.Text = member.artistName;
        LiveThemeCanvasControl.ResetRotateCard();
        LiveThemeCanvasControl.SetLiveThemeCanvas(new(member.cardParam, member.livePhoto), isShown =>
        {
            if (isShown)
                leader.Active = Shown.isLeader;
            else
                Close();
        });
    }

    static void SetButton(Button button, LiveThemeItemState state)
    {
        button.Object.Active = state != LiveThemeItemState.NONE;
        button.Interactable = state == LiveThemeItemState.ON;
    }

    /// <summary>How far mouse or finger have moved in this frame, in pixels.</summary>
    Vector2 FollowPointer()
    {
        Vector2 way = default;
        for (int i = 0; i < Input.Events.Count; i++)
        {
            InputEvent input = Input.Events[i];
            if (input.Kind is not (InputKind.Hover or InputKind.TouchMove or InputKind.TouchDown))
                continue;

            if (input.Kind != InputKind.TouchDown)
                way += input.Position - (pointer ?? input.Position);
            pointer = input.Position;
        }

        return way;
    }
}

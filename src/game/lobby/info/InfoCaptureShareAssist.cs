using System.Collections;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>Takes two pictures of the open info card, with and without its statistics, and hands on the chosen one.</summary>
public sealed class InfoCaptureShareAssist
{
    Texture? capImgDefault, capImgStatistics;

    public static void Open(Action completeCallback)
    {
        var flow = new InfoCaptureShareAssist();
        var p = new InfoCaptureSharePopup.Params
        {
            title = LocaleControl.GetString(LocaleCodes.NEW_INFO_POP_SHARING),
            infoBasicViewParams = InfoAssist.InfoBasicParams, InfoStatisticsViewParams = InfoAssist.InfoStatisticsParams,
        };
        ViewControl.OpenPopup("Custom/Popup_Info_Share", p, (_, _) =>
        {
            completeCallback();
            flow.capImgDefault?.Unload();
            flow.capImgStatistics?.Unload();
            QuorvaShareControl.Clear();
        }, loaded => flow.Serve((InfoCaptureSharePopup)loaded));
    }

    void Serve(InfoCaptureSharePopup popup)
    {
        popup.OnPress(InfoCaptureSharePopup.EVENT.ChangeCaptureState, static () => { });
        popup.Sharing = way =>
        {
            if ((popup.captureStateToggle.IsOn ? capImgStatistics : capImgDefault) is { } picture)
                ShareActions.Run(way, picture);
        };
        popup.StartRoutine(Capture(popup));
    }

    IEnumerator Capture(InfoCaptureSharePopup popup)
    {
        popup.captureStateToggle.Interactable = false;
        do
            yield return After.FrameEnd;
        while (popup.popupBase.animation is { IsPlaying: true } || WWWFile.GetLoadWaitCount() > 0);

        yield return After.FrameEnd;
        popup.captureStateToggle.Interactable = true;
        if (!popup.IsOpened || Screen.Capture() is not { } screen)
            yield break;

        (capImgDefault, capImgStatistics) = (Cut(popup.captureAreaDefault), Cut(popup.captureAreaStatistics));
        screen.Unload();

        Texture Cut(RectTransform area) => screen.Crop(TouchTest.OnScreen(area, area.Bounds));
    }
}

/// <summary>The info card as it will be shared, above the ways to share it.</summary>
public sealed class InfoCaptureSharePopup : Popup
{
    /// <summary>The paper around the card that the pictures take with them.</summary>
    const float Rim = -8;

    public enum EVENT { ChangeCaptureState }

    public new sealed class Params : Popup.Params
    {
        public InfoBasicView.Params? infoBasicViewParams;
        public InfoStatisticsView.Params? InfoStatisticsViewParams;
    }

    public InfoBasicView infoBasicView = InfoBasicView.Make();
    public InfoStatisticsView infoStatisticsView = InfoStatisticsView.Make();
    public Toggle captureStateToggle = Bars.Switch();
    public Label captureStateToggleName = Text.Small();
    public RectTransform captureAreaDefault = null!, captureAreaStatistics = null!;

    public Action<ShareActions.Way>? Sharing { get; set; }

    [ModuleInitializer]
    internal static void Register() => Templates.Add("Prefabs/Popup/Custom/Popup_Info_Share", static () =>
    {
        var frame = new PopupFrame("Popup_Info_Share", PopupWidth.Large);
        InfoCaptureSharePopup popup = frame.Serve(new InfoCaptureSharePopup());
        frame.MessageBase.Active = false;
        SceneObject sections = InfoPopup.Sections(frame, popup.infoBasicView, popup.infoStatisticsView);
        (popup.captureAreaDefault, popup.captureAreaStatistics) = (Around(popup.infoBasicView.Object), Around(sections));
        popup.infoStatisticsView.BtnCardbook.Object.Active = false;
        popup.captureStateToggle.Changed = isOn =>
        {
            popup.infoStatisticsView.Object.Active = isOn;
            popup.infoBasicView.At(isOn ? 0 : 0.5f, 1);
            popup.DoEvent(EVENT.ChangeCaptureState, null);
        };
        frame.Buttons.With(popup.captureStateToggle, popup.captureStateToggleName.Sized(280, 44),
            ShareActions.Buttons(way => popup.Sharing?.Invoke(way)));
        return frame.Insert(sections).Root;

        static RectTransform Around(SceneObject piece) =>
            SceneObject.WithRect("CaptureArea", piece.Transform).Filling(Rim, Rim, Rim, Rim).Rect!;
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        Events = null;
        var p = (Params)paramBuffer!;
        captureStateToggle.IsOn = true;
        captureStateToggleName.Text = LocaleControl.GetString(LocaleCodes.NEW_INFO_POP_CAPTURE_STATE_TOGGLE);
        infoBasicView.Refresh(p.infoBasicViewParams);
        infoBasicView.EditVisible = false;
        infoStatisticsView.Refresh(p.InfoStatisticsViewParams);
    }
}

using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>A locked photo or video, and its mission with a gauge.</summary>
public sealed class MusicInfoMissionDescPopup : Popup<MusicInfoMissionDescPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>From 0 to 1.</summary>
        public float gaugeValue;
        public WWWFile.DownloadPath? previewPath;

        /// <summary>Null if the mission has no place to go to.</summary>
        public Action<Popup>? onShortCut;
    }

    public FillBar gauge = null!;
    public RawImage preview = null!;
    public Button btnGo = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        Params p = Shown;
        gauge.Part = p.gaugeValue;
        btnGo.Object.Active = p.onShortCut != null;
        preview.Object.Active = p.previewPath != null;
        btnGo.Clicked = () => p.onShortCut?.Invoke(this);
        if (p.previewPath != null)
            URLsControl.SetCdnTexture(preview, p.previewPath, autoEnabled: true);
    }
}

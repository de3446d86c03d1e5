using Glimmerix.Storage;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>
/// Shows a play, without deciding anything. In every frame, the view calls <see cref="BeginRender"/>, reports what happens, and calls
/// <see cref="EndRender"/>. All objects exist from the start and are only switched on and off.
/// </summary>
public sealed partial class IngameRenderer : Component
{
    public UICache HudBase = null!;

    /// <summary>The parts that stay at the left and the right corner of the screen, in any panel.</summary>
    public UICache[] LeftHud = [], RightHud = [];

    public UITexture Album = null!;

    bool isCollected;

    static float Now => (float)Clock.Time;

    protected override void FirstFrame() => Collect();

    /// <summary>Runs everything once that would otherwise allocate memory when it is first needed.</summary>
    void Collect()
    {
        if (isCollected)
            return;

        isCollected = true;
        foreach (UIBatchSprite batch in Object.GetAllInTree<UIBatchSprite>(includeInactive: true))
            batch.Reset();
        foreach (UINumber number in Object.GetAllInTree<UINumber>(includeInactive: true))
            number.Init();
        foreach (ClipPlayer player in Object.GetAllInTree<ClipPlayer>(includeInactive: true))
        {
            // In reverse order, so that the first clip is the one that stays selected.
            foreach (ClipState state in player.States.Reverse())
            {
                player.Clip = state.Clip;
                player.Sample();
            }
        }

        sideBallAnimStartTime = Now;
        SetCardTierColor(-1);
        foreach (UIPanel panel in Object.GetAllInTree<UIPanel>())
            panel.Refresh();
    }

    /// <summary>Shows the parts that this kind of play has.</summary>
    public void ShowHud()
    {
        HudBase.SetActive(IngameView.EnableHud);
        foreach (UICache part in LeftHud)
            part.SetActive(IngameView.EnableHud && IngameView.EnableLeftHud);
        foreach (UICache part in RightHud)
            part.SetActive(IngameView.EnableRightHud);
        foreach (UICache part in GaugeLabels)
            part.SetActive(IngameView.EnableRaveAndGauge);
        if (IngameView.EnableLeftHud && IngameView.currentSelectedMusicData is { } song)
            Album.SetTexture(new TexturePath(song.AlbumImagePath), isMakePixelPerfect: false, isAutoVisible: true, callback: null);
    }

    /// <summary>Resets everything to the state before the first note.</summary>
    public void Clear()
    {
        Collect();
        ClearNotes();
        foreach (LaneFx lane in Lanes)
            lane.Clear();
        ClearHud();
        ClearFever();
        StopCardChange();
    }

    public void BeginRender()
    {
        ClearNotes();
        ParticleBatchSorter.BeginUpdate();
    }

    public void EndRender(IngameView.TrackInfo[] trackInfos)
    {
        EndNotes();
        for (int channel = 0; channel < Lanes.Length; channel++)
            Lanes[channel].Update(trackInfos[channel].IsHeld);
        UpdateHud();
        UpdateFever();
        CardBonus.AnimationAutoHide();
        JudgeCardFxBase.AnimationAutoHide();
    }
}

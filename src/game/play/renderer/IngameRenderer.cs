using Glimmerix.Storage;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>
/// Shows a play. It decides nothing: in every frame the view calls <see cref="BeginRender"/>, then tells it what happens, and calls
/// <see cref="EndRender"/>. All that it may ever show exists from the start, and is only switched.
/// </summary>
public sealed partial class IngameRenderer : Component
{
    public UICache HudBase = null!;

    /// <summary>What belongs to the screen's left corner and to its right one, in whatever panel.</summary>
    public UICache[] LeftHud = [], RightHud = [];

    public UITexture Album = null!;

    bool isCollected;

    static float Now => (float)Clock.Time;

    protected override void FirstFrame() => Collect();

    /// <summary>Does once whatever would allocate when it is first needed.</summary>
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
            // The first one last, so that it stays the one that is played.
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
            Album.SetTexture(new TexturePath(song.AlbumImagePath), isMakePixelPerfect: false, isAutoVisible: true, null);
    }

    /// <summary>As before the first note.</summary>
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

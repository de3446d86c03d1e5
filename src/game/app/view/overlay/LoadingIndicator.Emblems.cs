/*
 * Fills the busy overlay with downloaded emblems and plays them in turn. OnLoadEmblems finds or
 * copies a numbered slot for each entry, starts the downloads and waits for them; SetupEmblems
 * then gathers the slots into an array. The play methods work on the emblem at emblemIndex, which
 * starts again at 0 after the last one.
 */
using System.Collections;
using Glimmerix.Accounts;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>The emblems in the busy overlay, of which one is seen at a time.</summary>
public sealed partial class LoadingIndicator
{
    /// <summary>The place of one emblem, and the group that fades it.</summary>
    public sealed record EmblemUnit(UICache e, CanvasGroup? c);

    /// <summary>
    /// Slots are found by name: lic_0, lic_1 and so on. The numbers must have no gaps.
    /// </summary>
    const string SlotName = "lic_", PictureName = "Image";

    EmblemUnit[] emblems = [];
    int emblemIndex;

    /// <summary>The template that is copied for each emblem.</summary>
    public SceneObject? cacheBase;

    /// <summary>
    /// Null while there are no emblems, which the callers allow for.
    /// </summary>
    UICache? Emblem => emblemIndex < emblems.Length ? emblems[emblemIndex].e : null;

    /// <summary>Makes a place for each emblem and fills in the pictures.</summary>
    public static IEnumerator OnLoadEmblems(IReadOnlyList<EmblemInfo> orderList)
    {
        if (instance is not { cacheBase: { } slot } overlay)
            yield break;

        slot.Active = false;
        var loads = new List<WWWFile.Result>();
        for (int i = 0; i < orderList.Count; i++)
        {
            // A slot from an earlier load is used again instead of being copied twice.
            SceneObject place = overlay.Transform.Find(SlotName + i)?.Object ?? overlay.AddSlot(slot, SlotName + i);
            if (URLsControl.SetCdnTexture(place.FindComponent<RawImage>(PictureName), orderList[i].DownloadPath) is { } load)
                loads.Add(load);
            yield return After.FrameEnd;
        }

        // A load whose Value is null doesn't match the pattern, so it counts as finished and can't
        // hold up the loop.
        while (loads.Exists(static load => load.Value is { IsDone: false }))
            yield return After.FrameEnd;

        // The overlay may have been destroyed during the waits.
        if (overlay.IsAlive())
            overlay.SetupEmblems();
    }

    SceneObject AddSlot(SceneObject slot, string name)
    {
        SceneObject place = slot.Copy(Transform);
        (place.Name, place.Active) = (name, false);
        return place;
    }

    public void SetupEmblems()
    {
        var found = new List<EmblemUnit>();
        // Counts up until a name is missing: with lic_0, lic_1 and lic_3, two emblems are found.
        while (Transform.Find(SlotName + found.Count) is { } place)
            found.Add(new EmblemUnit(new UICache(place), place.Object.FindComponent<CanvasGroup>(PictureName)));

        (emblems, emblemIndex) = ([.. found], 0);
    }

    void PlayEmblem() => Emblem?.AnimationPlayAndShow(play: true, isRewind: true);

    void ChangeEmblem()
    {
        // Goes on when the current emblem has an animation that has ended. No emblem, or one
        // without an animation, changes nothing.
        if (Emblem is not { animation.IsPlaying: false })
            return;

        // Stopping also moves the index, so PlayEmblem starts the next emblem. A single emblem
        // starts over.
        StopEmblem();
        PlayEmblem();
    }

    public void StopEmblem()
    {
        Emblem?.AnimationPlayAndShow(play: false, isRewind: false);
        IncreaseEmblemIndex();
    }

    /// <summary>
    /// Three emblems give 0, 1, 2, 0. With none, the index stays 0.
    /// </summary>
    public void IncreaseEmblemIndex() => emblemIndex = emblemIndex + 1 < emblems.Length ? emblemIndex + 1 : 0;
}

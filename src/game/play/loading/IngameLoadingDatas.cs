using System.Diagnostics.CodeAnalysis;
using Glimmerix.App;
using Glimmerix.Native;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>A prepared play, on its way from a loading scene to the play view. It owns all that it holds until it is cleared.</summary>
public sealed class IngameLoadingDatas
{
    const int MostCards = 64;

    /// <summary>By member; those without a card have none.</summary>
    public readonly FastArray<IngameView.IngameCard?> LoadedCardList = new(MostCards);

    /// <summary>The order in which the cards come to the front.</summary>
    public readonly FastValueArray<int> LoadedCardRandomList = new(MostCards);

    /// <summary>By member: where the card's picture, its frame and its signature are in the cards' atlas.</summary>
    public readonly FastArray<UIAtlas.Sprite?> LoadedCardAtlasSprites = new(MostCards), LoadedTierAtlasSprites = new(MostCards),
        LoadedSignatureAtlasSprites = new(MostCards);

    public Texture? LoadedBG;
    public MiniAudioCS? LoadedAudio;
    public IngameLoadingAsyncResources? LoadedIngameResources;

    /// <summary>By <see cref="IngameView.INGAME_SFX"/>.</summary>
    public FastArray<MiniAudioCS?>? LoadedIngameSfxs;

    public SeqContext? LoadedContext;
    public SeqSequencer? LoadedSequencer;

    /// <summary>One for every event of the chart, and the play notes among them that belong to no run.</summary>
    public FastArray<Note>? LoadedNotes, LoadedSingleNotes;

    /// <summary>Empty, with room for whatever the play puts in.</summary>
    public CachedList<Note>? LoadedBottomNotes;

    public CachedList<LongNoteInfo>? LoadedLongNotes;
    public int LoadedPlayNoteCount;
    public SEQInfo LoadedSequenceInfo = new();
    public SEQTempo LoadedTempo = new();
    public float LoadedSpeed = 1, NoteScale = 1;
    public ScoreData? LoadedScore;
    public IngameView.FeverTableData? LoadedFeverTable;

    /// <summary>What leads through a calibration or the tutorial, and the object that holds it until the play takes it.</summary>
    public NView? LoadedOverlay;

    public Component? LoadedOverlayHolder;

    /// <summary>The goal of a challenge; -1 for none, -2 for unlocking a song.</summary>
    public int LoadedMissionValue = -1;

    /// <summary>The deck's theme level.</summary>
    public int LoadedRaveBonus = -1;

    /// <summary>Whether a play is ready in it. The fever table is the last thing that a play needs.</summary>
    public static bool IsSucceed([NotNullWhen(true)] IngameLoadingDatas? datas) => datas?.LoadedFeverTable != null;

    public void Clear()
    {
        LoadedBG?.Unload();
        LoadedAudio?.Close();
        (LoadedBG, LoadedAudio) = (null, null);

        LoadedCardList.Clear();
        LoadedCardRandomList.Clear();
        LoadedCardAtlasSprites.Clear();
        LoadedTierAtlasSprites.Clear();
        LoadedSignatureAtlasSprites.Clear();
        LoadedIngameResources.Live()?.Object.Destroy();
        LoadedIngameResources = null;

        foreach (MiniAudioCS? effect in LoadedIngameSfxs ?? [])
            effect?.Close();
        LoadedSequencer?.Close();
        LoadedContext?.Close();
        (LoadedIngameSfxs, LoadedSequencer, LoadedContext) = (null, null, null);

        LoadedNotes = null;
        LoadedSingleNotes = null;
        LoadedBottomNotes = null;
        LoadedLongNotes = null;
        LoadedPlayNoteCount = 0;
        (LoadedSpeed, LoadedScore, LoadedFeverTable) = (1, null, null);

        LoadedOverlay.Live()?.Object.Destroy();
        LoadedOverlayHolder.Live()?.Object.Destroy();
        LoadedOverlay = null;
        LoadedOverlayHolder = null;
        LoadedMissionValue = -1;
        LoadedRaveBonus = -1;
    }
}

using System.Diagnostics.CodeAnalysis;
using Glimmerix.App;
using Glimmerix.Native;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>A prepared play. A loading scene fills it, and the play view uses it. It owns all that it holds until it is cleared.</summary>
public sealed class IngameLoadingDatas
{
    const int MostCards = 64;

    /// <summary>By member. Null for members without a card.</summary>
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

    /// <summary>A note for every event of the chart, and those play notes that don't belong to a long note.</summary>
    public FastArray<Note>? LoadedNotes, LoadedSingleNotes;

    /// <summary>An empty list with enough room for the whole play.</summary>
    public CachedList<Note>? LoadedBottomNotes;

    public CachedList<LongNoteInfo>? LoadedLongNotes;
    public int LoadedPlayNoteCount;
    public SEQInfo LoadedSequenceInfo = new();
    public SEQTempo LoadedTempo = new();
    public float LoadedSpeed = 1, NoteScale = 1;
    public ScoreData? LoadedScore;
    public IngameView.FeverTableData? LoadedFeverTable;

    /// <summary>The guide through a calibration or the tutorial, and the object that holds it until the play takes it.</summary>
    public NView? LoadedOverlay;

    public Component? LoadedOverlayHolder;

    /// <summary>The goal of a challenge; -1 for none, -2 for unlocking a song.</summary>
    public int LoadedMissionValue = -1;

    /// <summary>The deck's theme level.</summary>
    public int LoadedRaveBonus = -1;

    /// <summary>Whether a play is completely prepared. The fever table is loaded last.</summary>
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
        LoadedIngameSfxs = null;
        LoadedSequencer = null;
        LoadedContext = null;

        LoadedNotes = null;
        LoadedSingleNotes = null;
        LoadedBottomNotes = null;
        LoadedLongNotes = null;
        LoadedPlayNoteCount = 0;
        LoadedSpeed = 1;
        LoadedScore = null;
        LoadedFeverTable = null;

        LoadedOverlay.Live()?.Object.Destroy();
        LoadedOverlayHolder.Live()?.Object.Destroy();
        LoadedOverlay = null;
        LoadedOverlayHolder = null;
        LoadedMissionValue = -1;
        LoadedRaveBonus = -1;
    }
}

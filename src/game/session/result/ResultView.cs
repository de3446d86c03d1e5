using System.Numerics;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Pass;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Session;

/// <summary>The result screen: the best member with stars and score, and a receipt that shows either the judgements or the cards.</summary>
public sealed class ResultView : SceneView
{
    public enum EVENT { Card, Note, Lobby, SelectMusic, Retry, Skip, StarSound }

    // In seconds. None may be longer than ResultScene.SkippedTime, or a skip wouldn't end it.
    public readonly float noteCountAnimTime = 2, scoreAnimWaitTime = 1, scoreAnimTime = 2, totalAnimTime = 3;

    public ResultMusicView musicView = null!;
    public ResultScoreView scoreView = null!;
    public ResultCardScoreView cardScoreView = null!;
    public CardLargeView bestMember = null!;
    public ClipPlayer openAnim = null!;

    /// <summary>Turns the receipt from the judgements to the cards.</summary>
    public ClipPlayer contentsBase = null!;

    /// <summary>The numbers of notes, in the order of <see cref="ResultControl.NOTE_TYPE"/>.</summary>
    public NoteCount[] noteCounts = [];
    public FillBar[] noteBars = [];
    public NoteCount maxCombo = null!;

    public Button btnCard = null!, btnNote = null!, btnRetry = null!, btnLobby = null!, btnSelectMusic = null!, btnSkip = null!;
    public SceneObject noteBase = null!, touchLock = null!, projectLogo = null!;
    public Label selectMusicText = null!;
    public RawImage selectMusicAutograph = null!;
    public RectTransform captureArea = null!, captureAreaWithoutTopBottom = null!;

    public bool IsTouchLockActive => touchLock.Active;

    public override void OnEventAnimation(string? param) => DoEvent(EVENT.StarSound, param);

    public void ShowFirstState()
    {
        ShowPanel(hasCards: false, offersCards: false);
        RefreshProjectLogo(show: false);
    }

    public void ShowCardList() => ShowPanel(hasCards: true, offersCards: false);
    public void ShowNoteCount() => ShowPanel(hasCards: false, offersCards: true);

    void ShowPanel(bool hasCards, bool offersCards)
    {
        cardScoreView.Object.Active = hasCards;
        noteBase.Active = !hasCards;
        btnCard.Object.Active = offersCards;
        btnNote.Object.Active = !offersCards;
    }

    public void ShowBestMember(CardLargeView.Params? card)
    {
        bestMember.Refresh(card);
        bestMember.ShowReflection();
    }

    /// <param name="all">The number of notes in the song, for which the bar would be full.</param>
    public void ShowCount(int row, int count, int all)
    {
        noteCounts[row].Refresh(count);
        noteBars[row].Part = all > 0 ? (float)count / all : 0;
    }

    public void ShowTouchLock() => Lock(true);
    public void HideTouchLock() => Lock(false);
    public void HideSkipBtn() => btnSkip.Object.Active = false;

    void Lock(bool isOn)
    {
        touchLock.Active = isOn;
        TopViewControl.Instance?.TouchLockEnable(isOn);
    }

    /// <summary>Shows the buttons that leave the screen. They don't work before <see cref="EnableExits"/>.</summary>
    public void SetExits(bool hasRetry)
    {
        btnRetry.Object.Active = hasRetry;
        EnableExits(false);
    }

    public void EnableExits(bool isOn) => btnRetry.Interactable = btnLobby.Interactable = btnSelectMusic.Interactable = isOn;

    public void SetSelectMusicBtn(ArtistPackDataControl.Data? pack)
    {
        WWWManaged.Cancel(selectMusicAutograph);
        if (pack?.AutographOn(AutographButton.SelectMusic) is { } autograph)
            URLsControl.SetCdnTexture(selectMusicAutograph, autograph, handleResult: (isLoaded, _) => ShowAutograph(isLoaded),
                autoSize: true, autoEnabled: true);
        else
            ShowAutograph(false);
    }

    void ShowAutograph(bool isShown)
    {
        (selectMusicAutograph.Object.Active, selectMusicText.Object.Active) = (isShown, !isShown);
        selectMusicAutograph.Object.Rect.ShrinkInto(btnSelectMusic.Object.Rect!.Size - new Vector2(24, 8));
    }

    public void RefreshProjectLogo(bool show) => projectLogo.Active = show;
    public Rect GetCaptureRect() => OnScreen(captureArea);
    public Rect GetCaptureRectWithoutTopBottom() => OnScreen(captureAreaWithoutTopBottom);

    /// <summary>Converts an area that is anchored to the middle of the screen into pixels.</summary>
    Rect OnScreen(RectTransform area)
    {
        float scale = Screen.Height / scenery!.Object.Rect!.Size.Y;
        Vector2 corner = Screen.Size / 2 + (area.AnchoredPosition - area.Size / 2) * scale;
        return new Rect(corner.X, corner.Y, area.Size.X * scale, area.Size.Y * scale);
    }

    protected override void Destroying() => selectMusicAutograph.Texture = null;
}

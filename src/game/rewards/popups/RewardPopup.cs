/*
 * Fills a popup with one reward and holds back OK until its animation has ended. OnBuild empties
 * the stage, lets ShowReward lay out the goods for the type in Shown, restarts the landing clip,
 * chooses the buttons and sets the lock. EachFrame then counts up the bonus of rhythm points and
 * releases the lock. The scene fields are filled by the popup's template, which has to run before
 * any of this.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>Shows one kind of reward on a stage. If the reward is animated, OK and the back key only work afterwards.</summary>
public sealed partial class RewardPopup : Popup<RewardPopup.Params>, IEachFrame
{
    internal const float DrawingSize = 136, FaceSize = 88;
    const float BonusTime = 0.7f;

    /// <summary>How far the reward moves to the side if there are rows of text.</summary>
    internal const float Aside = -140;

    /// <summary>From this number on, faces are smaller and in two rows.</summary>
    const int ManyFaces = 6;

    /// <summary>
    /// The room that a loaded picture is fitted into. It is wider than the square drawing it
    /// replaces.
    /// </summary>
    static readonly Vector2 pictureRoom = new(290, 164);

    /// <summary>The reward in its spotlight, with amount or name below.</summary>
    public SceneObject goods = null!;
    public ClipPlayer landing = null!;
    public Image drawing = null!;
    public RawImage picture = null!;
    public Label amount = null!, caption = null!, tier = null!, multiplier = null!;

    /// <summary>The bonuses of happy hour, comeback, league and anniversary.</summary>
    public BonusRow[] bonusRows = [];
    public ScrollingText list = null!;
    public Grid faces = null!;
    public ButtonCache btnUse = null!, btnAd = null!;

    /// <summary>
    /// Start of the count in EachFrame, set again by each OnBuild.
    /// </summary>
    double openedAt;
    bool isLocked;

    /// <summary>The amount first shows the song's points, and then counts up by this bonus. The other bonuses stay in their rows.</summary>
    int CountedBonus => Math.Max(0, Shown.burningTime.bonus) + Math.Max(0, Shown.comeback.bonus);

    protected override void BindButtons()
    {
        base.BindButtons();
        btnUse.button!.Clicked += () => Shown.callbackClickedUse?.Invoke(this);
        btnAd.button!.Clicked += () =>
        {
            // The callback may close the popup, which shows the next reward at once.
            Params asked = Shown;
            asked.callbackClickedAd?.Invoke(this);
            // If the callback has closed the popup and the next reward is already in Shown, the
            // comparison fails, so that reward is not closed unseen.
            if (asked.type == TYPE.Diamond && asked == Shown)
                Close();
        };
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        openedAt = Clock.Time;
        ClearStage();
        ShowReward(Shown);
        landing.Stop();
        landing.Play();

        // Both conditions are needed: the reward was marked as usable at once, and its type is one
        // of these five. Cancel then takes the place of OK as the way to keep it.
        bool offersUse = Shown.isStore
            && Shown.type is TYPE.ThemeChanger or TYPE.SelectCard or TYPE.MaterialCard or TYPE.ArtistPack or TYPE.EventSelectCard;
        (BtnOkVisible, BtnCancelVisible) = (!offersUse, offersUse);
        btnUse.SetActive(offersUse);
        btnUse.Text = Shown.btnUseText ?? "";
        btnAd.SetActive(Shown is { showAd: true, type: TYPE.Diamond or TYPE.RhythmPoint });
        btnAd.Text = Shown.adText ?? Say(LocaleCodes.AD_REWARD_GETMORE);
        // This compares by the order of the enum. Diamond to Profile start locked, while Mic and
        // all types after it can be closed at once. A type inserted before Profile would be locked
        // too.
        Lock(Shown.type <= TYPE.Profile);
    }

    void ClearStage()
    {
        // Lists and bonus rows push the goods aside, so they are put back in the middle before the
        // next layout.
        goods.MiddleAt(0.5f, 0.5f).Active = Shown.type is not (TYPE.Mic or TYPE.ArenaCoin);
        // The multiplier's label sits inside its badge, so the parent is switched to hide both.
        drawing.Object.Active = list.Object.Active = faces.Object.Active = multiplier.Transform.Parent!.Object.Active = false;
        amount.Text = caption.Text = tier.Text = "";
        picture.ShowFitted(path: null, default);
        Array.ForEach(bonusRows, static row => row.Object.Active = false);
        // ShowFaces makes new faces each time. Without this, those of an earlier reward would stay
        // in the grid.
        foreach (Profile face in faces.Object.GetAllInTree<Profile>())
            face.Object.DestroyNow();
    }

    /// <summary>
    /// Mic and ArenaCoin have no case, so the stage stays as ClearStage left it.
    /// </summary>
    void ShowReward(Params p)
    {
        switch (p.type)
        {
            case TYPE.Diamond: ShowAmount(PaymentCategory.DIAMOND); break;
            case TYPE.Headphone: ShowAmount(PaymentCategory.HEADPHONE); break;
            case TYPE.QuorvoCoin: ShowAmount(PaymentCategory.QUORVACOIN); break;
            case TYPE.ThemeChanger: ShowAmount(PaymentCategory.THEME_CHANGER); break;
            case TYPE.JumpUpTicket: ShowAmount(PaymentCategory.JUMPUP_TICKET); break;
            case TYPE.SelectCard: ShowAmount(p.ticket); break;
            case TYPE.MaterialCard: ShowAmount(PaymentCategory.CARD_PACK_MATERIAL); break;
            case TYPE.RhythmPoint: ShowRhythmPoints(p); break;
            case TYPE.Profile: ShowFaces(p); break;
            case TYPE.Unlock: ShowNamed(GoodsArt.Unlock, path: null, Say(LocaleCodes.REWARD_UNLOCK_TEXT)); break;
            case TYPE.MyLobby:
                ShowNamed(GoodsArt.Of(PaymentCategory.MYLOBBY_BG), p.myLobbyData?.BgImageSmall, p.myLobbyData?.ItemName);
                break;
            case TYPE.EventSelectCard: ShowNamed(GoodsArt.Of(PaymentCategory.EVENT_SELECT_CARD), p.itemPath, p.eventSelectCardDesc); break;
            case TYPE.Sound or TYPE.Video:
                ShowList(p.type == TYPE.Sound ? PaymentCategory.SOUND : PaymentCategory.VIDEO, p.liveThemeList.Select(static row =>
                    $"{row.artistName}\n<size=14><color={VectorArt.Hex(Palette.PaperQuiet)}>{row.itemName}</color></size>"));
                break;
            case TYPE.TierPoint:
                // The tier points come as finished text, so it goes into the amount without the
                // plus sign of SetAmount.
                ShowGoods(GoodsArt.Of(PaymentCategory.TIER_POINT), path: null);
                amount.Text = p.starPassUpCountTier ?? "";
                break;
            case TYPE.StarPass_Tier:
                ShowNamed(GoodsArt.Tier, path: null, p.starPassUpCountTier);
                tier.Text = p.starPassCurrentTier ?? "";
                break;
            case TYPE.ArtistPack:
                // The message becomes the caption, with a line break for each slash. The popup's
                // own message is then hidden, or the text would appear twice.
                ShowNamed(GoodsArt.Of(PaymentCategory.ARTIST_PACK), p.artistStoreData?.ProductImagePath, p.message?.Replace('/', '\n'));
                MessageVisible = false;
                break;
            case TYPE.ArtistPackPackage:
                // The caption names only the extras that are switched on, joined by a dot, and is
                // empty if there are none.
                ShowList(PaymentCategory.ARTIST_PACK_PACKAGE, p.artistPackNameList);
                caption.Text = string.Join(" · ",
                    new[] { (p.artistPackVoiceOn, LocaleCodes.REWARD_ARTISTPACK_VOICE),
                        (p.artistPackSignOn, LocaleCodes.REWARD_ARTISTPACK_SIGN) }
                    .Where(static part => part.Item1).Select(static part => Say(part.Item2)));
                break;
        }
    }

    /// <summary>Shows the picture. If it can't be loaded, the drawing is shown instead.</summary>
    void ShowGoods(string name, WWWFile.DownloadPath? path)
    {
        drawing.Sprite = Pieces.GoodSprite(name, DrawingSize);
        // ClearStage has hidden the drawing, and only this callback shows it again.
        picture.ShowFitted(path, pictureRoom, isShown => drawing.Object.Active = !isShown);
    }

    void ShowAmount(PaymentCategory category)
    {
        ShowGoods(GoodsArt.Of(category), Shown.itemPath);
        SetAmount(Shown.value);
    }

    void SetAmount(int value) => amount.Text = "+" + value.ToCommaSeparatedStringI();

    void ShowNamed(string name, WWWFile.DownloadPath? path, string? text)
    {
        ShowGoods(name, path);
        caption.Text = text ?? "";
    }

    void ShowList(PaymentCategory category, IEnumerable<string> rows)
    {
        ShowGoods(GoodsArt.Of(category), path: null);
        goods.MiddleAt(0.5f, 0.5f, Aside);
        list.Object.Active = true;
        list.Text.Text = string.Join('\n', rows);
        list.Box.VerticalPosition = 1;
    }

    void ShowRhythmPoints(Params p)
    {
        ShowAmount(PaymentCategory.RHYTHM_POINT);
        // The order must match the rows that the template builds, since Zip pairs them by
        // position.
        Bonus[] bonuses = [p.burningTime, p.comeback, p.leagueBonus, p.anniversaryBonus];
        foreach ((BonusRow row, Bonus bonus) in bonusRows.Zip(bonuses))
            row.Show(bonus);
        if (bonuses.Any(static bonus => bonus.isValid))
            goods.MiddleAt(0.5f, 0.5f, Aside);
        // League and anniversary bonuses only fill their rows. The sound and the badge belong to
        // the other two.
        if (!p.burningTime.isValid && !p.comeback.isValid)
            return;

        SoundFx.Play(AssetControl.SOUND_BOUNS);
        multiplier.Transform.Parent!.Object.Active = true;
        multiplier.Text = p.burningTime.isValid && p.comeback.isValid ? "×4" : "×2";
    }

    void ShowFaces(Params p)
    {
        int count = p.profileList.Count;
        // One face gets 136, two to five get 88 each, and from six on it is 88 * 0.72, rounded to
        // 63.
        float size = count == 1 ? DrawingSize : count < ManyFaces ? FaceSize : MathF.Round(FaceSize * 0.72f);
        faces.Object.Active = true;
        faces.CellSize = new Vector2(size);
        // Six faces give 3 columns and seven give 4, so there are two rows. Max keeps one column
        // for an empty list.
        faces.Columns = count < ManyFaces ? Math.Max(1, count) : (count + 1) / 2;
        foreach (WWWFile.DownloadPath path in p.profileList)
            Templates.Make(() => Faces.Profile(size).Object, faces.Transform).Get<Profile>()!.UpdateFace(path, isAllTexture: false);

        caption.Text = p.profileMsg ?? "";
    }

    /// <summary>
    /// The three change together: the flag that keeps EachFrame working, the back key and the OK
    /// button.
    /// </summary>
    void Lock(bool locks) => (isLocked, Shown.backBtnLock, BtnOkEnable) = (locks, locks, !locks);

    public void EachFrame()
    {
        // The bonus is only counted while the popup is locked. Once the lock is released, the
        // amount stays as it is.
        if (!isLocked || !IsOpened)
            return;

        // Rewards with nothing to count are finished from the start, and only wait for the
        // landing.
        float counted = 1;
        if (Shown.type == TYPE.RhythmPoint && CountedBonus > 0)
        {
            // With a value of 100 and a counted bonus of 300, the amount is 250 after 0.35 seconds
            // and stops at 400 after 0.7. The cap keeps a late frame from overshooting.
            counted = Math.Min(1, (float)(Clock.Time - openedAt) / BonusTime);
            SetAmount(Shown.value + (int)(counted * (double)CountedBonus));
        }

        if (counted >= 1 && !landing.IsPlaying)
            Lock(false);
    }
}

using System.Collections;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.CardBooks;

/// <summary>
/// Shows new cards. First comes the pack that the player opens, then the cards, with at most ten on a page. The result says whether the
/// player wants to equip them, which the opener then has to do.
/// </summary>
public sealed partial class CardGetPopup : Popup<CardGetPopup.Params>
{
    /// <summary>What is shown: something to open, or a page with up to so many cards.</summary>
    public enum STATE { Back = -1, Card1X, Card5X, Card10X, CardRefresh }

    const float PageDelay = 0.2f;

    public override bool HoldsNotices => true;
    public override Button? TouchedAnywhere => Opening.button;

    public OpenCardOneView openCardOne = null!;
    public OpenCardPackView openCardPackNormal = null!, openCardPackPremium = null!;

    /// <summary>The pages, by their <see cref="STATE"/>.</summary>
    public AppearCardGroupView[] appearCardGroup = [];

    TYPE type;

    /// <summary>The index of the first card that was not on a page yet.</summary>
    int currentIndex;

    public STATE State { get; private set; }

    OpenCardView Opening => type switch { TYPE.Normal => openCardPackNormal, TYPE.Premium => openCardPackPremium, _ => openCardOne };
    AppearCardGroupView Page => appearCardGroup[(int)State];
    int Remaining => Shown.itemParams.Count - currentIndex;

    protected override Popup.Result AllocResultType() => new Result();

    protected override void BindButtons()
    {
        foreach (AppearCardGroupView page in appearCardGroup)
        {
            page.ParentPopup = this;
            page.btnOk.button!.Clicked += ViewPieces.Pressing(OnNext);
            page.btnEquip.button!.Clicked += () =>
            {
                SoundFx.Play(AssetControl.SOUND_EQUIP);
                page.btnEquip.Interactable = false;
                OnEquip();
            };
        }
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        if (Shown.preEquip)
            OnEquip();

        (currentIndex, State) = (0, STATE.Back);
        type = Shown is { itemType: TYPE.Normal or TYPE.Premium, iconPath: null } ? TYPE.One : Shown.itemType;
        HideAll();
        if (Shown is { itemType: TYPE.One, isSelect: true })
        {
            LayOutNextPage();
            return;
        }

        (Opening as OpenCardPackView)?.ShowPack(Shown.iconPath);
        openCardOne.PlaysCountDown = type == TYPE.CardRefresh;
        Opening.Open(Shown.itemParams.Max(static card => card.isMaterialCard ? CardGrade.C : card.tier), LayOutNextPage);
    }

    public void OnEquip() => ((Result)result).isEquip = true;

    public override void OnBack() => OnNext();

    /// <summary>Opens the pack, skips the rest of the opening, or turns the page if all of its cards have appeared.</summary>
    public void OnNext()
    {
        if (!IsOpened)
            return;

        if (State == STATE.Back)
            Opening.Hurry();
        else if (!Page.IsDone)
            return;
        else if (Page is AppearCardGroupRefreshView refresh)
            refresh.OnClickReceive();
        else if (Remaining > 0)
            LayOutNextPage();
        else
            OnOk();
    }

    void HideAll(View? but = null)
    {
        foreach (View view in (View[])[openCardOne, openCardPackNormal, openCardPackPremium, .. appearCardGroup])
            if (view != but)
                view.Inactive();
    }

    void LayOutNextPage()
    {
        bool comesFromPack = State == STATE.Back && !Shown.isSelect;
        if (!comesFromPack)
            TurnPage();
        HideAll(but: comesFromPack ? Opening : null);
        State = type switch
        {
            TYPE.CardRefresh => STATE.CardRefresh,
            TYPE.One => STATE.Card1X,
            _ => Remaining switch { <= 1 => STATE.Card1X, <= 5 => STATE.Card5X, _ => STATE.Card10X },
        };
        int count = Math.Min(Remaining, Page.unitCards.Length);
        Page.Refresh(Shown.itemParams.GetRange(currentIndex, count));
        currentIndex += count;
        if (comesFromPack)
            Opening.Leave(Page.unitCards.AsSpan(0, count), PageDelay);

        StartRoutine(OpenPage());

        IEnumerator OpenPage()
        {
            yield return After.Seconds(PageDelay);
            Page.Open(Shown, isNext: Remaining > 0);
        }
    }

    protected override void OnClose() => StopRoutines();
}

using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.App.ViewPieces;
using static Glimmerix.CardBooks.ShelfPage;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>
/// A reward of one card that the player chooses. The popup lists the cards by themes. A chosen card can be seen in full size and taken.
/// "Later" and the back key close the list like its X.
/// </summary>
public abstract class CardChoicePopup<TParams> : Popup<TParams> where TParams : Popup.Params
{
    readonly FilledList list = NamedShelf.List(ListWidth, Height, static () => CardPieces.Event(CardShelf.Scale));
    readonly CardLargeView card = CardPieces.Large();
    readonly Label rewardName = Text.Button(), rewardDesc = Text.Body(lines: 4, color: Palette.InkQuiet);
    SceneObject cardSelect = null!;
    CardGrade grade;

    /// <summary>Null while the list is shown.</summary>
    CardControl.Data? selected;

    /// <summary>Whether the player has just chosen the group whose cards these are.</summary>
    protected virtual bool HasChosenGroup => false;

    public override void OnBack()
    {
        if (selected == null)
        {
            base.OnBack();
            return;
        }

        SoundFx.Play(AssetControl.SOUND_CLOSE);
        Select(null);
    }

    protected override void OnClose()
    {
        base.OnClose();
        // The X has sounded by itself.
        if (!result.isUserAction)
            SoundFx.Play(AssetControl.SOUND_CLOSE);
    }

    /// <summary>Called when the player takes a card.</summary>
    protected abstract void OnClickCardSelectUse(CardControl.Data picked);

    /// <summary>Shows the list, with the themes in the order of their first cards.</summary>
    protected void Offer(string name, string description, CardGrade offered, IEnumerable<CardControl.Data> cards)
    {
        rewardName.Text = name;
        rewardDesc.Text = description;
        grade = offered;
        Select(null);
        CardControl.Data[][] themes = [.. cards.GroupBy(static one => one.ThemeCode).Select(static theme => theme.ToArray())];
        list.Show<NamedShelf>(themes.Length, (row, index) =>
        {
            CardControl.Data[] theme = themes[index];
            row.SetHead(theme[0].Theme!.Name, HasChosenGroup ? "" : theme[0].GroupName ?? "");
            row.Fill<CardEventView>(theme.Length, (view, i) =>
            {
                view.RefreshWithMark(ViewData(theme[i]));
                view.CardCode = theme[i].Code;
                view.Button.button!.Clicked = Pressing(() => Select(theme[i]));
            });
        }, index => CardShelf.ExtraHeight(ListWidth, themes[index].Length));
    }

    protected void Lay(PopupFrame frame)
    {
        List<SceneObject> side =
        [
            Good("c-choice", 96).At(0.5f, 1, 0, -28), rewardName.Sized(Inner, 60).At(0.5f, 1, 0, -136),
            rewardDesc.Sized(Inner, 110).At(0.5f, 1, 0, -200),
            Key("BtnLater", ButtonLook.Quiet, LocaleCodes.POINT_REWARD_POPUP_LATER_BUTTON, 44, OnX).At(0.5f, 0, 0, 22),
        ];
        if (HasChosenGroup)
        {
            side.Add(Key("BtnGroups", ButtonLook.Secondary, LocaleCodes.CARDBOOK_GROUP_SELECT_BTN_TEXT, 44, OnBackToGroupSelect)
                .At(0.5f, 0, 0, 80));
        }

        Button detail = Buttons.Round("MagnifyPlusOutline", 48).Named("BtnDetail").At(1, 0, -24, 24);
        detail.Clicked = Pressing(OnClickCardDetail);
        cardSelect = Box("Chosen", Spotlight.Stage(ListWidth, 384, Spotlight.Light(260), card).At(0.5f, 1).With(detail),
            Key("BtnCancel", ButtonLook.Quiet, LocaleCodes.POINT_REWARD_CANCEL, 64, OnBack).At(0.5f, 0, -118),
            Key("BtnUse", ButtonLook.Primary, LocaleCodes.POINT_REWARD_USENOW, 64, Pressing(() => OnClickCardSelectUse(selected!)))
                .At(0.5f, 0, 118))
            .Sized(ListWidth, Height);
        Fill(frame, [.. side], list, cardSelect);
    }

    /// <summary>Leads from the list to the groups. Beside an open card it is only a step back, to the list.</summary>
    void OnBackToGroupSelect()
    {
        if (selected == null)
            Close();
        else
            OnBack();
    }

    CardEventView.Params ViewData(CardControl.Data one) => new()
    {
        photoPath = one.SmallImagePath, tierPath = one.ThemeType?.GetGradeImagePath(grade, ThemeTypeControl.TYPE.Collection),
        tier = grade, isRCard = grade == CardGrade.R, isStencil = true, isValid = true, interactable = true,
    };

    void Select(CardControl.Data? picked)
    {
        selected = picked;
        list.Object.Active = picked == null;
        cardSelect.Active = picked != null;
        card.Refresh(picked == null ? null : ViewControl.SetCardLarge(picked, grade, 1));
    }

    void OnClickCardDetail()
    {
        Hide();
        ViewControl.OpenPopup<CardPortraitPopup>(new CardPortraitPopup.Params
        {
            btnOkText = Say(LocaleCodes.POINT_REWARD_ITEM_DETAIL_BUTTON),
            cardLargeParam = ViewControl.SetCardLarge(selected!, grade, 1), recycle = false,
        }, (_, _) => ShowIfOpen());
    }
}

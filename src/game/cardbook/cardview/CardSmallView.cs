using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>The base of all small cards. They have the same size, their stars, and one mark in the upper corner.</summary>
public abstract class CardMarkedView : CardView
{
    public enum MARK_INDEX { Equip, Material, New, Lock, Leader }

    public Image mark = null!;

    public bool MarkVisible { get => mark.Object.Active; set => mark.Object.Active = value; }

    protected override Vector2 BasicSize => CardPieces.SmallSize;
    protected override Vector2 MaterialSize => new(116, 156);

    protected override Sprite Stars(CardView.Params p) => CardArt.Stars(p.tier, p.level, p.maxLevel, onNight: true);

    protected void ShowMark(MARK_INDEX? index)
    {
        MarkVisible = index != null;
        if (index != null)
            mark.Sprite = CardArt.Mark(index.Value);
    }
}

/// <summary>A small card, for lists.</summary>
public sealed class CardSmallView : CardMarkedView
{
    public new sealed class Params : CardView.Params
    {
        /// <summary><see cref="isMaterial"/>: it is chosen to be spent on an upgrade.</summary>
        public bool isEquip, isMaterial, isNew, isLock, isLeader;

        /// <summary>Whether the player doesn't own the card.</summary>
        public bool isGray;

        /// <summary>Not drawn: whether the card lies in a masked list, and whether its member is hidden.</summary>
        public bool isStencil, isUnExpose;
    }

    /// <summary>Shows the card with its most important mark. Null changes nothing.</summary>
    public void RefreshWithMark(Params? p)
    {
        if (p == null)
            return;

        Refresh(p);
        ShowMark(p.isLeader ? MARK_INDEX.Leader : p.isEquip ? MARK_INDEX.Equip : p.isLock ? MARK_INDEX.Lock
            : p.isMaterial ? MARK_INDEX.Material : p.isNew ? MARK_INDEX.New : null);
    }

    protected override void OnRefresh(CardView.Params p)
    {
        base.OnRefresh(p);
        SetGray(p is Params { isGray: true });
    }
}

/// <summary>A card that an event offers. If it can't be chosen, it is dimmed, but still reacts.</summary>
public class CardEventView : CardMarkedView
{
    public new sealed class Params : CardView.Params
    {
        public bool isEquip, isMaterial, isNew, isValid;

        /// <summary>Not drawn: whether the card lies in a masked list, and whether it can be chosen.</summary>
        public bool isStencil, interactable;
    }

    public ButtonCache Button { get; set; } = null!;

    /// <summary>The code of the master card. The owner sets it.</summary>
    public int CardCode { get; set; }

    public bool IsValid => paramBuffer is Params { isValid: true };

    public void RefreshWithMark(Params p)
    {
        Refresh(p);
        ShowMark(p.isEquip ? MARK_INDEX.Equip : p.isMaterial ? MARK_INDEX.Material : p.isNew ? MARK_INDEX.New : null);
    }

    protected override void OnRefresh(CardView.Params p)
    {
        base.OnRefresh(p);
        SetGray(!IsValid);
        Button.Interactable = true;
    }
}

/// <summary>A place in the card book. It is dimmed until its card is collected.</summary>
public sealed class CardCollectionView : CardEventView
{
    public void Show(CardBookControl.CardItem slot, bool isNew) => RefreshWithMark(new Params
    {
        photoPath = slot.Data.SmallImagePath, tier = slot.Grade, isRCard = slot.IsRCard, isValid = slot.IsVaild, isNew = isNew,
        tierPath = slot.IsVaild ? slot.Data.ThemeType?.GetGradeImagePath(slot.Grade, Cards.ThemeTypeControl.TYPE.Collection) : null,
    });
}

using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>What the small kinds share: their size, their stars, and one mark on the upper corner.</summary>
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

/// <summary>A card in a list or a small place.</summary>
public sealed class CardSmallView : CardMarkedView
{
    public new sealed class Params : CardView.Params
    {
        /// <summary><see cref="isMaterial"/>: it is chosen to be spent on an upgrade.</summary>
        public bool isEquip, isMaterial, isNew, isLock, isLeader;

        /// <summary>The player doesn't own it.</summary>
        public bool isGray;

        /// <summary>Not drawn: whether the card lies in a masked list, and whether its member is hidden.</summary>
        public bool isStencil, isUnExpose;
    }

    /// <summary>With the one mark that matters most. Without a record nothing changes.</summary>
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

/// <summary>A card that an event offers. One that can't be chosen is dimmed, but still answers.</summary>
public class CardEventView : CardMarkedView
{
    public new sealed class Params : CardView.Params
    {
        public bool isEquip, isMaterial, isNew, isValid;

        /// <summary>Not drawn: whether the card lies in a masked list, and whether it can be chosen.</summary>
        public bool isStencil, interactable;
    }

    public ButtonCache Button { get; set; } = null!;

    /// <summary>The master card that it stands for, as its owner has set it.</summary>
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

/// <summary>A slot of the card book, dimmed until its card is collected.</summary>
public sealed class CardCollectionView : CardEventView
{
    public void Show(CardBookControl.CardItem slot, bool isNew) => RefreshWithMark(new Params
    {
        photoPath = slot.Data.SmallImagePath, tier = slot.Grade, isRCard = slot.IsRCard, isValid = slot.IsVaild, isNew = isNew,
        tierPath = slot.IsVaild ? slot.Data.ThemeType?.GetGradeImagePath(slot.Grade, Cards.ThemeTypeControl.TYPE.Collection) : null,
    });
}

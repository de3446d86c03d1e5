using Glimmerix.CardBooks;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Cards;

/// <summary>The button that leads to an upgrade. It names the next kind of upgrade, and has a sign during an event.</summary>
public sealed class ButtonEvent : View
{
    /// <param name="isEvent">Whether an event makes upgrades succeed more often. For a discount alone there is no sign.</param>
    public sealed record Params(bool isRCard, bool isMaxLevel, bool isEvent);

    ButtonCache cache = null!;
    SceneObject sign = null!, sparkle = null!;

    public Button Button => cache.button!;

    public void Refresh(Params p)
    {
        cache.Text = Say(p.isRCard
            ? p.isMaxLevel ? INVENTORY_MAIN_BTN_MAX_LEVEL : INVENTORY_MAIN_BTN_RATINGUP
            : p.isMaxLevel ? INVENTORY_MAIN_BTN_UPGRADE : INVENTORY_MAIN_BTN_POWERUP);
        cache.Interactable = p is not { isRCard: true, isMaxLevel: true };
        cache.IsSweep = p is { isRCard: true, isMaxLevel: false };

        // Raising the grade always succeeds, so an event makes no difference there.
        (sign.Active, sparkle.Active) = (p is { isEvent: true, isMaxLevel: false }, p.isRCard);
    }

    internal static ButtonEvent Build(ButtonLook look, float width, float height)
    {
        TicketButton button = Buttons.Make(look.OnNight, "", width, height, "ChevronTripleUp").Named("BtnIntensify");
        SceneObject sparkle = Pieces.Picture("Sparkle", CardArt.Sparkle).Unlined().MiddleAt(1, 1);
        SceneObject sign = Marks.Chip(Say(INVENTORY_MAIN_TEXT_EVENT), icon: "i-flame").At(1, 1, -20, 10).With(sparkle);
        return button.Object.With(sign).Add(new ButtonEvent { cache = new ButtonCache(button.Object), sign = sign, sparkle = sparkle });
    }
}

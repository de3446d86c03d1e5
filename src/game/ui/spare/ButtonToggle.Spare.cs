/*
 * Fills the on and off sides of a toggle in pairs, and gives access to the on side's colour.
 */
namespace Glimmerix.Ui;

public partial class ButtonToggle
{
    public Label? followerOn, followerOff;

    public Color32 OnColor { get => onItem.backgroundColor; set => onItem.backgroundColor = value; }
    /// <summary>
    /// Another name for OnColor, so the off side keeps its own colour.
    /// </summary>
    public Color32 BackgroundColor { get => OnColor; set => OnColor = value; }

    public void SetText(string onText, string offText)
    {
        Write(onItem.text, onText);
        Write(offItem.text, offText);
    }

    /// <summary>
    /// The sprites go to the same members as the texts.
    /// </summary>
    public void SetText(Sprite? onSprite, Sprite? offSprite)
    {
        Paint(onItem.text, onSprite);
        Paint(offItem.text, offSprite);
    }

    public void SetFollowerText(string onText, string offText)
    {
        Write(followerOn, onText);
        Write(followerOff, offText);
    }
}

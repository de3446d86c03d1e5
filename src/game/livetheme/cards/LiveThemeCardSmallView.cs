/*
 * Builds the small card from the base's layers and adds a mark for new cards. Refresh also accepts
 * null, because LiveThemeCardGrid keeps its surplus cards inactive and refreshes them without a
 * record.
 */
using System.Numerics;
using Glimmerix.CardBooks;
using Glimmerix.Ui;

namespace Glimmerix.LiveThemes;

/// <summary>The small card, which can be marked as new.</summary>
public sealed class LiveThemeCardSmallView : LiveThemeCardView
{
    public new sealed class Params : LiveThemeCardView.Params
    {
        public bool isNew;
    }

    readonly Image mark = Pieces.Picture("Mark", CardArt.Mark(CardMarkedView.MARK_INDEX.New)).MiddleAt(1, 1, -6, -8);

    protected override Vector2 Size => CardPieces.SmallSize;

    public static LiveThemeCardSmallView Make(float scale = 1)
    {
        var view = new LiveThemeCardSmallView();
        view.mark.Object.Active = false;
        // Parts go from back to front, so the mark comes last to lie over the frame.
        return view.Assemble(scale, view.photo, view.signature.MiddleAt(0.5f, 0.5f, 8, -36), view.frame, view.mark).Add(view);
    }

    public void Refresh(Params? p)
    {
        Show(p, LiveCardArt.SmallFrame, LiveCardArt.SmallPlace, new Vector2(64));
        mark.Object.Active = p is { isNew: true };
    }
}

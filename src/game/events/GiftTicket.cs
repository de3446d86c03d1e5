using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>A gift for a day of attendance or for a step of play time. It is still to come, ready, or taken.</summary>
public sealed class GiftTicket : View
{
    public enum STATE { Waiting, Ready, Taken }

    /// <param name="Quantity">Not shown when it is below 1.</param>
    /// <param name="Name">Only a large ticket has room for it.</param>
    public sealed record Params(string Caption, WWWFile.DownloadPath? Icon, int Quantity, STATE State, string Name = "");

    const float NameHeight = 32;

    public required Image ground, lip, fold;
    public required Label caption, title, foot;
    public required GoodsTile goods;
    public required Button button;

    public STATE State { get; private set; }

    /// <summary>Whether a gift that is still to come can be pressed too.</summary>
    public bool HasPreview { get; set; }

    public static GiftTicket Make(string name, float width, float height, Action click)
    {
        // A wide ticket is the last gift of its sheet.
        bool isLarge = height > 150, isPrize = isLarge && width > 1.4f * height;
        float line = isLarge ? 30 : 22, named = isLarge ? NameHeight : 0;
        Image lip = Pieces.Shape("Lip", Shapes.Ticket(Bite.Medium), Palette.MarigoldLip).Filling(0, -4, 0, 4);
        Image ground = Pieces.Shape("Ground", Shapes.Ticket(Bite.Medium), Palette.PaperInset).Filling();
        Label caption = (isLarge ? Text.Row(align: TextAlign.Center) : Text.Small(align: TextAlign.Center))
            .Named("Caption").Sized(width - 20, line).At(0.5f, 1, 0, -3);
        Label title = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center)
            .Named("Name").Sized(width - 12, NameHeight).At(0.5f, 0, 0, line + 2);
        Label foot = Text.Small(align: TextAlign.Center).Named("Foot").Sized(width - 20, line).At(0.5f, 0);
        var goods = GoodsTile.Tile(Math.Min(width - 16, height - 2 * line - (isPrize ? 0 : named)), Color.Clear);
        goods.Object.Add<CanvasGroup>();
        title.Object.Active = isLarge;

        Image fold = Marks.FoldAcross(width - 28, Palette.InkQuiet).At(0.5f, 0, 0, line - 2);
        SceneObject ticket = Pieces.Box(name, lip, ground, fold, caption, goods, title, foot).Sized(width, height);
        ticket.Add<TouchArea>();
        Button button = ticket.Add(new Button
        {
            TargetGraphic = ground, Tints = ControlTints.Default with { Disabled = Color.White }, Clicked = click,
        });
        return ticket.Add(new GiftTicket
        {
            ground = ground, lip = lip, fold = fold, caption = caption, title = title, foot = foot, goods = goods, button = button,
        });
    }

    public void Refresh(Params p)
    {
        (caption.Text, title.Text) = (p.Caption, p.Name);
        goods.MiddleAt(0.5f, 0.5f, 0, p.Name.Length > 0 ? NameHeight / 2 : 0);
        goods.Show(p.Icon, p.Quantity);
        SetState(p.State);
    }

    public void SetState(STATE state)
    {
        State = state;
        (ground.Color, foot.Color, foot.Text) = state switch
        {
            STATE.Ready => (Palette.Marigold, Palette.Ink, Say(COMEBACK_ATTENDANCE_POP_BTN1)),
            STATE.Taken => (GiftPages.Taken, Palette.Good, Say(NEW_AND_COMEBACK_ATTENDANCE_COMPLETE)),
            _ => (Palette.PaperInset, Palette.Ink, ""),
        };
        lip.Object.Active = state == STATE.Ready;
        fold.Object.Active = state != STATE.Waiting;
        goods.IsTaken = state == STATE.Taken;
        goods.Object.Get<CanvasGroup>()!.Alpha = state == STATE.Taken ? 0.7f : 1;
        button.Interactable = state == STATE.Ready || state == STATE.Waiting && HasPreview;
    }

    /// <summary>Disables the ticket. A ready one no longer looks as if it could be pressed.</summary>
    public void Lock()
    {
        button.Interactable = false;
        lip.Object.Active = false;
        if (State == STATE.Ready)
        {
            ground.Color = Color.Parse("FFE9B0");
            foot.Text = "";
            fold.Object.Active = false;
        }
    }
}

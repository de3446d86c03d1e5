/*
 * Builds the button of a timed event and keeps it in step with the clock. Make assembles the
 * parts, and Refresh then stores the state, the end time and the emblems. EachFrame works from
 * what Refresh stored: it raises an event once the end or the day has passed, and otherwise turns
 * to the next emblem. Raising an event changes nothing here, so the owner has to answer with a new
 * Refresh.
 */
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>The button of an event that ends. It shows the event's emblems in turn, and tells its owner when it is out of date.</summary>
public sealed class LobbyEventButton : View, IEachFrame
{
    const float Size = 96, EmblemSize = 36;

    static readonly TimeSpan emblemStay = TimeSpan.FromSeconds(2);

    /// <summary>
    /// Closed is the default value, so EachFrame does nothing before the first Refresh.
    /// </summary>
    public enum STATE { Closed, Enabled, New }

    /// <summary>The end has passed, or the day has changed. Each is raised every frame until the button is refreshed.</summary>
    public enum EVENT { Refresh, Reset }

    public required Button button;
    public required SceneObject icon, mark;
    public required Label closed;
    public required TargetImageSizeConvert emblem;

    /// <summary>
    /// Images made by CreateEmblemItem and destroyed by RemoveEmblemItem. Just the one at
    /// currentEmblemIndex is active.
    /// </summary>
    readonly List<RawImage> emblemList = [];
    int currentEmblemIndex;
    DateTime lastEmblemTime, endTime, lastTime;

    public STATE State { get; private set; }

    public static LobbyEventButton Make()
    {
        Image ground = Pieces.Shape("BtnTimedEvent", Shapes.Ticket(Bite.Medium), Palette.Surface).Sized(Size, Size);
        ground.Touchable = true;
        SceneObject holder =
            Pieces.Shape("Emblems", Shapes.Pill, Palette.Paper).Sized(EmblemSize + 4, EmblemSize + 4).At(1, 0, 6, -6).Object;
        var view = new LobbyEventButton
        {
            button = ground.Object.Add(new Button { TargetGraphic = ground }),
            icon = Pieces.Good("c-gift", 56).Object, mark = Marks.Dot().At(1, 1, -6, -6).Object,
            closed = Text.Small(color: Palette.PaperQuiet, align: TextAlign.Center).Filling(8, 8, 8, 8),
            emblem = holder.Add(new TargetImageSizeConvert
            {
                ConvertTransform = holder.Rect, WidthConvert = true, PaddingWidthValue = 4, DefaultWidthValue = (int)EmblemSize + 4,
            }),
        };
        return ground.Object.With(view.icon, view.closed, holder, view.mark).Add(view);
    }

    /// <param name="text">Shown instead of the icon while the event is closed.</param>
    public void Refresh(STATE state, string text, IReadOnlyList<WWWFile.DownloadPath>? emblemPathList, DateTime endTime)
    {
        State = state;
        this.endTime = endTime;
        currentEmblemIndex = 0;
        lastTime = lastEmblemTime = TimeControl.CurrentTime;
        button.Interactable = icon.Active = state != STATE.Closed;
        mark.Active = state == STATE.New;
        closed.Object.Active = state == STATE.Closed;
        closed.Text = text;

        // Has to come before the new emblems are made: CreateEmblemItem activates an image only
        // when the list is empty, and index 0 must be that image.
        RemoveEmblemItem();
        foreach (WWWFile.DownloadPath path in emblemPathList ?? [])
            CreateEmblemItem(path);
        emblem.Object.Active = emblemList.Count > 0;
    }

    void CreateEmblemItem(WWWFile.DownloadPath path)
    {
        RawImage image =
            SceneObject.WithRect("Emblem", emblem.Transform).Sized(EmblemSize, EmblemSize).Add(new RawImage { Touchable = false });
        image.Object.Active = emblemList.Count == 0;
        emblemList.Add(image);
        URLsControl.SetCdnTexture(image, path, autoEnabled: true);
        // Lets the frame grow around a wide emblem. At scale 1, a width of 36 plus 4 of padding is
        // 40, which isn't above the default of 40, so the frame keeps its width.
        emblem.ConvertImageSize(image.Object.Rect);
    }

    void RemoveEmblemItem()
    {
        emblemList.ForEach(static image => image.Object.Destroy());
        emblemList.Clear();
    }

    public void EachFrame()
    {
        DateTime now = TimeControl.CurrentTime;
        if (State == STATE.Closed)
            return;

        if (endTime < now)
        {
            DoEvent(EVENT.Refresh, null);
        }
        else if (lastTime.Day != now.Day)
        {
            // Compares days of the month with the last Refresh, so going from the 31st to the 1st
            // counts. A passed end comes first and hides this case.
            DoEvent(EVENT.Reset, null);
        }
        else if (emblemList.Count > 0 && now - lastEmblemTime > emblemStay)
        {
            emblemList[currentEmblemIndex].Object.Active = false;
            // Wraps around: three emblems go 0, 1, 2, 0. A single one stays at 0 and is switched
            // off and on within the same frame.
            currentEmblemIndex = (currentEmblemIndex + 1) % emblemList.Count;
            lastEmblemTime = now;
            emblemList[currentEmblemIndex].Object.Active = true;
        }
    }
}

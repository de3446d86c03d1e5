using System.Globalization;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Platforms;

/// <summary>The frame of a web page: title, back, close, and a bar that fills by itself while the page loads.</summary>
public sealed class WebviewView : Component, IEachFrame
{
    public enum LOAD { Start, Loading, LoadEnd, Filling, FillEnd, Idle, Fail }

    /// <summary>The keys in an address that set the frame's title and its four colours.</summary>
    public static readonly string[] StyleKeys = ["tit", "tic", "bgc", "bc", "pc"];

    const float BarHeight = 64, Step = 0.02f, LoadFillAmountIngAdd = 0.005f, MostWhileLoading = 0.8f;

    public SceneObject root = null!;
    public Image backgroundImage = null!, barImage = null!, progressImage = null!;
    public Label titleText = null!;
    public Button backBtn = null!, closeBtn = null!;

    LOAD loadState = LOAD.FillEnd;
    float loadFillAmount, loadFillAmountEndAdd;
    double nextStep;

    public bool CanGoBack => backBtn.Interactable;
    public bool IsLoading => loadState is LOAD.Start or LOAD.Loading;

    /// <summary>Builds the frame and its root. They are hidden until a page is shown.</summary>
    internal static SceneObject Build()
    {
        var view = new WebviewView
        {
            backgroundImage = Pieces.Picture("Background", null).Filling(),
            barImage = Pieces.Picture("Bar", null).Filling(),
            progressImage = Pieces.Picture("Progress", null).Filling(0, 0, 0, BarHeight - 4),
            titleText = Text.Header().AsName().Named("Title").Filling(80, 4, 80, 4),
            backBtn = Buttons.Round("i-back").Named("BtnPageBack").At(0, 0.5f, 16),
            closeBtn = Buttons.Round("i-close").Named("BtnPageClose").At(1, 0.5f, -16),
        };
        view.backgroundImage.Touchable = true;
        SceneObject bar = Pieces.Box("Top", view.barImage, view.progressImage, view.titleText, view.backBtn, view.closeBtn);
        (bar.Rect!.AnchorMin, bar.Rect.AnchorMax, bar.Rect.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        (bar.Rect.AnchoredPosition, bar.Rect.SizeDelta) = (default, new(0, BarHeight));
        RawImage page = SceneObject.WithRect("Page").Filling(0, 0, 0, BarHeight).Add<RawImage>();
        page.FadeAlpha(0, 0);
        view.root = Pieces.Box("Frame", view.backgroundImage, page, bar).Filling();
        view.root.Active = false;

        SceneObject whole = Pieces.Box("Webview", view.root).Filling();
        return whole.Add(new WebviewRoot { wvView = whole.Add(view), canvas = page });
    }

    public void Init()
    {
        backBtn.Interactable = false;
        loadState = LOAD.Idle;
        loadFillAmount = 0;
        ShowProgress();
    }

    public void SetActiveRoot(bool active)
    {
        if (root.Active != active)
            Afterimage.LeaveWithPopups();
        root.Active = active;
    }

    /// <summary>Handles a message about the loading of the page. Returns false for any other message.</summary>
    public bool CheckStateMessage(string msg)
    {
        if (msg is not ("ls" or "le" or "lecb" or "lf"))
            return false;

        loadState = msg switch { "ls" => LOAD.Start, "lf" => LOAD.Fail, _ => LOAD.LoadEnd };
        if (loadState == LOAD.LoadEnd)
            backBtn.Interactable = msg == "lecb";
        return true;
    }

    public void SetViewByQuery(Dictionary<string, string> dict)
    {
        titleText.Object.Active = dict.ContainsKey("tit");
        titleText.Text = dict.GetValueOrDefault("tit", "");
        titleText.Color = Chosen("tic", Palette.Paper);
        backgroundImage.Color = Chosen("bgc", Palette.Night);
        barImage.Color = Chosen("bc", Palette.Blue);
        progressImage.Color = Chosen("pc", Palette.Marigold);

        Color Chosen(string key, Color usual) => dict.TryGetValue(key, out string? hex) ? HexToColor(hex) : usual;
    }

    /// <summary>Reads a colour as RRGGBBAA. Missing digits count as zeros at the front; invalid text is transparent.</summary>
    public static Color HexToColor(string hex)
    {
        if (!uint.TryParse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value))
            DebugX.LogWarning($"uint.Parse Error : {hex}/ Error: no hexadecimal number");
        return new Color((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
    }

    public void EachFrame()
    {
        if (loadState == LOAD.Idle)
            nextStep = Clock.Time;
        for (; loadState != LOAD.Idle && nextStep <= Clock.Time; nextStep += Step)
            Advance();
    }

    void Advance()
    {
        if (loadState == LOAD.Start)
            (loadFillAmount, loadState) = (0, LOAD.Loading);
        if (loadState == LOAD.LoadEnd || (loadState == LOAD.Loading && loadFillAmount >= MostWhileLoading))
            (loadFillAmountEndAdd, loadState) = ((1 - loadFillAmount) * 0.2f, LOAD.Filling);

        if (loadState == LOAD.Loading)
            loadFillAmount += LoadFillAmountIngAdd;
        else if (loadState == LOAD.Filling && loadFillAmount < 0.9999f)
            loadFillAmount += loadFillAmountEndAdd;
        else
            (loadFillAmount, loadState) = (0, LOAD.Idle);
        ShowProgress();
    }

    void ShowProgress() => progressImage.Object.Rect!.AnchorMax = new(Math.Min(loadFillAmount, 1), 1);
}

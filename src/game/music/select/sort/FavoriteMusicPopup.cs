/*
 * Offers sort orders as buttons and reports the chosen code through Result and the isClose
 * callback. OnAwake attaches the handlers, and OnBuild fills the buttons from Shown. The state
 * they share is nextSortType: a tab's button sets it and goes straight through Answer to OnOk,
 * while a button of the list only sets and shows it until OnClickOverride finds IsOK. Answer
 * compares it with prevSortType to see whether the order changed.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>
/// Lets the player choose how the list is sorted. Each tab has buttons that take effect at once. Beside them is a list with all codes of
/// one family (see <see cref="SortCodes"/>), which needs OK.
/// </summary>
public sealed class FavoriteMusicPopup : Popup<FavoriteMusicPopup.Params>
{
    const int GroupTab = 0, MusicTab = 1, NoSort = -1;

    public new sealed class Params : Popup.Params
    {
        /// <summary>Called when the popup closes with a choice.</summary>
        public Action? isClose;
        public string[] tabNames = [];

        /// <summary>The family of the list, and whether the present code is one of it. If not, any choice is a change.</summary>
        public SORT_TYPE sortPopupType;
        public bool isSameType;

        /// <summary>The present sort code.</summary>
        public int sortType;
        public IEnumerable<(int Code, string Label)> sortInfo = [];
        public string filterText = "", descText = "";
    }

    public new sealed class Result : Popup.Result
    {
        public bool isChanged;
        public int sortType;

        public override void Clear()
        {
            // NoSort is -1 because 0 lies in the number range of family 0.
            base.Clear();
            (isChanged, sortType) = (false, NoSort);
        }
    }

    /// <summary>A button for one sort code.</summary>
    public sealed class Choice : Button
    {
        public required Image ground, mark;
        public required Label label;
        public int sortType = NoSort;

        public void Set(int code, string text)
        {
            sortType = code;
            label.Text = text;
            Object.Active = true;
        }

        public void Refresh(int chosen) => (ground.Color, label.Color, mark.Color) =
            chosen == sortType ? (Palette.Blue, Palette.Paper, Palette.Marigold) : (Palette.PaperInset, Palette.Ink, restingMark);

        public Color restingMark;
    }

    /// <summary>
    /// These arrays must be filled before OnAwake, since a button added later gets no handler.
    /// ChangeTab needs exactly two tabs.
    /// </summary>
    public TicketTab[] tabButtons = [];
    public SceneObject albumContents = null!, musicContents = null!;
    public Choice[] albumMenus = [], musicMenus = [], sortTypes = [];
    public Label filterText = null!, descText = null!;

    int prevSortType, nextSortType;

    IEnumerable<Choice> Menus => albumMenus.Concat(musicMenus);

    protected override Popup.Result AllocResultType() => new Result();

    protected override void OnAwake()
    {
        foreach ((int index, TicketTab tab) in tabButtons.Index())
            tab.Changed += isOn => OnChangeTab(isOn, index);
        // The handler reads the button's code when pressed, so OnBuild can give the button another
        // code without a new handler.
        foreach (Choice menu in Menus)
            menu.Clicked += () => OnMenu(menu);
        foreach (Choice button in sortTypes)
            button.Clicked += () => OnSelect(button);
    }

    /// <summary>
    /// With a present code of another family, prevSortType is NoSort. If that code is 5, OK without
    /// a new choice still reports a change, as 5 differs from -1.
    /// </summary>
    protected override void OnBuild()
    {
        base.OnBuild();
        foreach ((TicketTab tab, string name) in tabButtons.Zip(Shown.tabNames))
            tab.Object.FindComponent<Label>("Text")!.Text = name;

        (prevSortType, nextSortType) = (Shown.isSameType ? Shown.sortType : NoSort, Shown.sortType);
        int first = (int)Shown.sortPopupType * SortCodes.FamilyWidth;
        (filterText.Text, descText.Text) =
            SortCodes.IsFilter(Shown.sortPopupType) ? (Shown.filterText, Shown.descText) : (SortCodes.Title(first), "");
        ChangeTab(SortCodes.IsGroupType(Shown.sortType) ? GroupTab : MusicTab);

        Fill(albumMenus, Shown.sortInfo.Where(static menu => SortCodes.IsGroupType(menu.Code)));
        Fill(musicMenus, Shown.sortInfo.Where(static menu => !SortCodes.IsGroupType(menu.Code)));
        // Looks at as many codes as there are buttons, starting at the family's first. Codes that
        // don't exist are skipped and the later ones move up.
        Fill(sortTypes, Enumerable.Range(first, sortTypes.Length).Where(SortCodes.Exists)
            .Select(static code => (code, SortCodes.Name(code))));
        // Covers hidden buttons too, so Icon is also asked for NoSort or for a code left from an
        // earlier Set.
        foreach (Choice menu in Menus)
            menu.mark.Sprite = VectorArt.Icon(SortCodes.Icon(menu.sortType), menu.mark.Object.Rect!.Size.X);
        ShowChoice();
    }

    /// <summary>
    /// Hides all buttons first, so those without an entry stay hidden. Surplus entries are only
    /// logged.
    /// </summary>
    static void Fill(Choice[] buttons, IEnumerable<(int Code, string Label)> entries)
    {
        foreach (Choice button in buttons)
            button.Object.Active = false;
        foreach ((int index, (int code, string label)) in entries.Index())
        {
            if (index < buttons.Length)
                buttons[index].Set(code, label);
            else
                DebugX.LogWarning($"There is no button left for the order {code}");
        }
    }

    void ShowChoice()
    {
        foreach (Choice button in Menus.Concat(sortTypes))
            button.Refresh(nextSortType);
    }

    void ChangeTab(int index)
    {
        tabButtons[index].SetQuietly(true);
        // With tabs 0 and 1, 1 - index is the other one.
        tabButtons[1 - index].SetQuietly(false);
        (albumContents.Active, musicContents.Active) = (index == GroupTab, index == MusicTab);
    }

    // Pressing the open tab again doesn't close it.
    void OnChangeTab(bool isOn, int index)
    {
        // Pressing the open tab arrives here with isOn false and makes no sound.
        if (isOn)
            SoundFx.Play(AssetControl.SOUND_SELECT);
        ChangeTab(index);
    }

    void OnSelect(Choice button)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        nextSortType = button.sortType;
        ShowChoice();
    }

    void OnMenu(Choice menu)
    {
        // The result must be complete before OnOk runs.
        nextSortType = menu.sortType;
        Answer();
        OnOk();
    }

    protected override bool OnClickOverride(SceneObject? go)
    {
        if (IsOK)
            Answer();
        return true;
    }

    /// <summary>
    /// Calls isClose even if nothing changed; the callback gets no argument, but the result is
    /// already filled.
    /// </summary>
    void Answer()
    {
        var answer = (Result)result;
        (answer.isChanged, answer.sortType) = (nextSortType != prevSortType, nextSortType);
        Shown.isClose?.Invoke();
    }
}

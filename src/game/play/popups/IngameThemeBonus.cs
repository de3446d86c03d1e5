using System.Numerics;
using Glimmerix.App;
using Glimmerix.Session;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>
/// Shown before the song: the cards that have the deck's theme light up, and the theme level sets the fever with which the play begins.
/// </summary>
public sealed class IngameThemeBonus : NView, IEachFrame
{
    public enum STATE { Build, Intro, ThemeCardScale, ThemeCardLoop1, ThemeCardLoop2, ThemeCardLoop3, Outro, OutroNoTheme }

    /// <summary>The place of one card. Its clips make the card light up.</summary>
    public sealed record Slot(UICache Place, IngameCardObject Card);

    public const int MostLevels = 3;

    /// <summary>The object with the animations at the beginning and at the end.</summary>
    public UICache Base = null!;

    public IngameView view = null!;

    /// <summary>The two headings, and the text for a deck without a theme.</summary>
    public UICache Theme = null!, NoTheme = null!, Hint = null!;

    /// <summary>By theme level, from 1: the level's badge, and the fever level that it gives.</summary>
    public UICache[] Levels = [], Raves = [];

    public Slot[] CardBuffer = [];

    /// <summary>The cards that light up.</summary>
    readonly List<UICache> themeFxs = [];

    int themeLevel;

    public STATE State { get; private set; }

    /// <summary>Whether it has not been shown yet. In each scene it is shown once.</summary>
    public bool IsFirst { get; private set; } = true;

    public bool IsOpened => Base.IsActive;

    /// <summary>The fever level with which a theme level from 1 to 3 begins.</summary>
    public static IngameView.FEVER FeverOf(int themeLevel) => IngameView.FEVER.Fever + themeLevel;

    public void Open(int level)
    {
        State = STATE.Build;
        themeLevel = Math.Min(level, MostLevels);
        IsFirst = false;
        BuildLayout();
        Base.SetActive(true);
        Base.animation!.Sample();
    }

    public void Close() => Base.SetActive(false);

    public void Play()
    {
        if (State == STATE.Build)
            Enter(STATE.Intro);
    }

    void BuildLayout()
    {
        for (int level = 1; level <= MostLevels; level++)
        {
            Levels[level - 1].SetActive(level == themeLevel);
            Raves[level - 1].SetActive(level == themeLevel && !GameControl.IsMusicBattle);
        }

        Theme.SetActive(themeLevel > 0);
        NoTheme.SetActive(themeLevel == 0);
        Hint.SetActive(themeLevel == 0 && !GameControl.IsMusicBattle);
        themeFxs.Clear();
        int count = Math.Min(view.CardRandomList.Length, CardBuffer.Length);
        for (int i = 0; i < CardBuffer.Length; i++)
        {
            (UICache place, IngameCardObject card) = CardBuffer[i];
            place.SetActive(i < count);
            if (i >= count)
                continue;

            int member = view.CardRandomList[i];
            (Vector2 position, float scale) = ThemeBonusTemplate.PlaceOf(i, count);
            place.transform!.LocalPosition = position;
            place.transform.LocalScale = new Vector3(scale, scale, 1);
            card.Refresh(view.Renderer, member, view.Cards[member]);
            if (view.Cards[member] is { IsRaveBonusEffect: true })
                themeFxs.Add(place);
        }
    }

    public void EachFrame()
    {
        bool isOnCards = State is > STATE.Intro and < STATE.Outro;
        if (!IsOpened || State == STATE.Build || (isOnCards ? themeFxs[0] : Base).animation!.IsPlaying)
            return;

        if (State >= STATE.Outro)
            Close();
        else if (State == STATE.Intro)
            Enter(themeLevel == 0 ? STATE.OutroNoTheme : themeFxs.Count == 0 ? STATE.Outro : STATE.ThemeCardScale);
        else
            Enter(State + 1);
    }

    void Enter(STATE state)
    {
        State = state;
        switch (state)
        {
            case STATE.Intro:
                Base.PlayAnimation(ThemeBonusTemplate.AnimIntro.Name);
                break;
            case STATE.OutroNoTheme:
                Base.PlayAnimation(ThemeBonusTemplate.AnimOutroNoTheme.Name);
                break;
            case STATE.Outro:
                Base.PlayAnimation(ThemeBonusTemplate.AnimOutro.Name);
                view.SetFeverState(FeverOf(themeLevel), usingSfx: true);
                view.RenderGauge();
                break;
            default:
                foreach (UICache card in themeFxs)
                    card.PlayAnimation((state == STATE.ThemeCardScale ? ThemeBonusTemplate.AnimThemeCardScale
                        : ThemeBonusTemplate.AnimThemeCardLoop).Name);
                break;
        }
    }
}

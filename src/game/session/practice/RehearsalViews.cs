using Glimmerix.Ui;

namespace Glimmerix.Session;

/// <summary>One setting of a practice: its name, and a toggle for each of its values.</summary>
public sealed record RehearsalChoice(Label Header, TicketTab[] Toggles, Label[] Captions);

/// <summary>A group of settings. When the player chooses a value, its toggle is sent as an event; the toggle's name is the index.</summary>
public abstract class RehearsalView : View
{
    bool isInit;

    public void OnToggle(int eventKey, Toggle toggle)
    {
        if (isInit && toggle.IsOn)
            DoEvent(eventKey, toggle.Object);
    }

    /// <summary>Shows a setting. This must not count as a choice of the player, so it sends no event.</summary>
    protected void Fill(RehearsalChoice choice, string header, string first, string second, int index)
    {
        isInit = false;
        choice.Header.Text = header;
        choice.Captions[0].Text = first;
        choice.Captions[1].Text = second;
        choice.Toggles[index].IsOn = true;
        isInit = true;
    }
}

public sealed class RehearsalDeckView : RehearsalView
{
    public enum EVENT { Deck }

    public readonly record struct Params(string deckHeader, string deckMy, string deckSpecial, string deckDec, int deckIndex);

    public RehearsalChoice deck = null!;
    public Label description = null!;

    public void Refresh(Params p)
    {
        description.Text = p.deckDec;
        Fill(deck, p.deckHeader, p.deckMy, p.deckSpecial, p.deckIndex);
    }
}

public sealed class RehearsalBonusView : RehearsalView
{
    public enum EVENT { Release, Birthday }

    public readonly record struct Params(
        string releaseHeader, string releaseOn, string releaseOff, string birthdayHeader, string birthdayOn, string birthdayOff,
        string bonusDec, int releaseIndex, int birthdayIndex);

    public RehearsalChoice release = null!, birthday = null!;
    public Label description = null!;

    public void Refresh(Params p)
    {
        description.Text = p.bonusDec;
        Fill(release, p.releaseHeader, p.releaseOn, p.releaseOff, p.releaseIndex);
        Fill(birthday, p.birthdayHeader, p.birthdayOn, p.birthdayOff, p.birthdayIndex);
    }
}

public sealed class RehearsalSoundEffectView : RehearsalView
{
    public enum EVENT { SoundEffect }

    public readonly record struct Params(string seHeader, string seOn, string seOff, int seIndex);

    public RehearsalChoice sound = null!;

    public void Refresh(Params p) => Fill(sound, p.seHeader, p.seOn, p.seOff, p.seIndex);
}

public sealed class RehearsalConditionView : RehearsalView
{
    public enum EVENT { HUD }

    public readonly record struct Params(string hudHeader, string hudOn, string hudOff, int hudIndex);

    public RehearsalChoice hud = null!;

    public void Refresh(Params p) => Fill(hud, p.hudHeader, p.hudOn, p.hudOff, p.hudIndex);
}

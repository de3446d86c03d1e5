using System.Text.RegularExpressions;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>What the wanderer knows of the game: the controls of each screen, how often it pressed them, and where they led.</summary>
sealed partial class Memory
{
    /// <summary>How many screens ahead the wanderer looks for untried controls.</summary>
    const int Foresight = 3;

    sealed class Control
    {
        public int Tries;
        public string? LeadsTo;
    }

    readonly Dictionary<string, Dictionary<string, Control>> screens = [];
    (string Screen, Control Control)? last;
    (string Screen, HashSet<Control> Controls) seen = ("", []);

    /// <summary>Controls that the last step has added or unlocked on the same screen: most likely the next step of a flow.</summary>
    HashSet<Control> fresh = [];

    /// <summary>The last names of the control's path. A list's cells count as one, or fifty cards would outweigh every button.</summary>
    public static string NameOf(Spot spot) => string.Join('/', Sight.Upwards(spot.Control).Take(3).Reverse().Select(static at => at.Name));

    public static string WithoutNumbers(string text) => Numbers().Replace(text, "");

    public void See(string screen, Spot[] spots)
    {
        HashSet<Control> now = [.. spots.Select(spot => At(screen, spot))];
        fresh = screen == seen.Screen ? [.. now.Except(seen.Controls)] : [];
        seen = (screen, now);
    }

    public void Try(string screen, Spot spot)
    {
        last = (screen, At(screen, spot));
        last.Value.Control.Tries++;
    }

    public void Arrive(string screen)
    {
        if (last is var (from, control) && from != screen)
            control.LeadsTo = screen;

        last = null;
    }

    public Spot Choose(string screen, Spot[] spots, Random dice)
    {
        IGrouping<Control, Spot>[] kinds = [.. spots.GroupBy(spot => At(screen, spot))];
        double[] weights = [.. kinds.Select(kind => Weigh(screen, kind))];
        double draw = dice.NextDouble() * weights.Sum();
        int chosen = 0;
        while (chosen < kinds.Length - 1 && (draw -= weights[chosen]) > 0)
            chosen++;

        return kinds[chosen].ElementAt(dice.Next(kinds[chosen].Count()));
    }

    /// <summary>Novelty alone would end every flow at its second step, and never finish a song or a purchase.</summary>
    double Weigh(string screen, IGrouping<Control, Spot> kind)
    {
        string name = kind.First().Control.Name;
        double weight = (Novelty(kind.Key) + 0.01) * Math.Min(kind.Count(), 3) + Promise(kind.Key, Foresight, [screen]);
        if (Retreats().IsMatch(name))
            return weight / 3;

        return weight + (fresh.Contains(kind.Key) ? 0.5 / fresh.Count + 0.1 : 0)
            + (Commits().IsMatch(name) ? 0.3 / Math.Sqrt(1 + kind.Key.Tries) : 0);
    }

    static double Novelty(Control control) => 1.0 / ((1 + control.Tries) * (1 + control.Tries) * (1 + control.Tries));

    /// <summary>How untried the controls behind this one are. They count for less with every screen between.</summary>
    double Promise(Control control, int depth, HashSet<string> passed) =>
        depth == 0 || control.LeadsTo is not { } to || !passed.Add(to) || !screens.TryGetValue(to, out Dictionary<string, Control>? there)
            ? 0
            : there.Values.Max(next => Math.Max(Novelty(next), Promise(next, depth - 1, passed))) * 0.5 / (1 + control.Tries / 10.0);

    Control At(string screen, Spot spot)
    {
        if (!screens.TryGetValue(screen, out Dictionary<string, Control>? controls))
            screens[screen] = controls = [];

        string name = NameOf(spot);
        if (spot.Control.GetInParents<ScrollBox>() != null)
            name = WithoutNumbers(name);

        return controls.TryGetValue(name, out Control? known) ? known : controls[name] = new Control();
    }

    [GeneratedRegex("(Close|BtnX|Back|Cancel)$")]
    private static partial Regex Retreats();

    [GeneratedRegex("(Ok|Start|Next|Buy|Confirm)$")]
    private static partial Regex Commits();

    [GeneratedRegex(@"\d+")]
    private static partial Regex Numbers();
}

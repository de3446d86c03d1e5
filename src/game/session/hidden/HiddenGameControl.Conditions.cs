/*
 * Turns the script of a hidden song into conditions that can be tested against a play. ReadScript
 * splits it into lines, and conditionFactory picks the maker for each keyword. The constructors
 * parse the limits at once, so bad values show up while reading. The current song and results are
 * fetched by delegates when Test runs, so a script can be read before there is a play.
 */
using System.Globalization;

namespace Glimmerix.Session;

/// <summary>The conditions of a hidden song: one to a line of its script, as <c>MaxComboMinMax=100,200</c>.</summary>
public static partial class HiddenGameControl
{
    /// <summary>
    /// Each name is also the keyword in the script. A new member needs an entry in
    /// conditionFactory, or its lines are skipped as unknown.
    /// </summary>
    public enum CONDITION_TYPE
    {
        ComposerContains, ComposerEqual, ChallengeMission, ChallengeCountMinMax, CardGradeMinMax, JudgementMissMinMax,
        JudgementGoodMinMax, JudgementPerfectMinMax, JudgementSPerfectMinMax, ScoreMinMax, MaxComboMinMax, Groups, Musics,
    }

    /// <summary>
    /// A maker may throw a FormatException or OverflowException for a value it can't parse;
    /// ReadScript catches just those two.
    /// </summary>
    public delegate Condition ConditionMaker(string value);

    /// <summary>
    /// Keys come from nameof, so renaming an enum member also changes the keyword that scripts must
    /// use. Case matters in the lookup. With no song selected, the composer and group conditions
    /// aren't met.
    /// </summary>
    static readonly Dictionary<string, ConditionMaker> conditionFactory = new()
    {
        [nameof(CONDITION_TYPE.ComposerContains)] = static value =>
            new ConditionStringValue(value, static name => GameControl.SelectedMusic?.IsContainsComposer(name) == true),
        [nameof(CONDITION_TYPE.ComposerEqual)] = static value =>
            new ConditionStringValue(value, static name => GameControl.SelectedMusic?.Composer == name),
        [nameof(CONDITION_TYPE.ChallengeMission)] = static value => new ConditionBoolValue(value, static () => Played.IsChallengeMode),
        [nameof(CONDITION_TYPE.ChallengeCountMinMax)] = Range(static () => [GameControl.ChallengeMission.BeforeCount]),
        [nameof(CONDITION_TYPE.CardGradeMinMax)] =
            Range(static () => Played.CardScoresWithExistsCard.Select(static entry => (int)entry.CardItem!.Grade)),
        [nameof(CONDITION_TYPE.JudgementMissMinMax)] = Range(static () => [Played.MissCount]),
        [nameof(CONDITION_TYPE.JudgementGoodMinMax)] = Range(static () => [Played.GoodCount]),
        [nameof(CONDITION_TYPE.JudgementPerfectMinMax)] = Range(static () => [Played.PerfectCount]),
        [nameof(CONDITION_TYPE.JudgementSPerfectMinMax)] = Range(static () => [Played.SPerfectCount]),
        [nameof(CONDITION_TYPE.ScoreMinMax)] = Range(static () => [Played.TotalScore]),
        [nameof(CONDITION_TYPE.MaxComboMinMax)] = Range(static () => [Played.MaxCombo]),
        [nameof(CONDITION_TYPE.Groups)] = static value => new ConditionList<int>(value, static () => GameControl.SelectedMusic?.GroupCode),
        [nameof(CONDITION_TYPE.Musics)] = static value => new ConditionList<short>(value, static () => GameControl.SelectedMusicCode),
    };

    /// <summary>
    /// The null check is silenced, so results must exist before a condition that reads them is
    /// tested. Reading a script doesn't touch this.
    /// </summary>
    static GameControl.Results Played => GameControl.ResultsInstance!;

    /// <summary>
    /// Binds the source of the numbers now and takes the script's text later. The source is asked
    /// again on every Test.
    /// </summary>
    static ConditionMaker Range(Func<IEnumerable<int>> actual) => value => new ConditionMinMax(value, actual);

    /// <summary>Reads the conditions. A line that can't be read is skipped; the other conditions still apply.</summary>
    static List<Condition> ReadScript(string? script)
    {
        List<Condition> conditions = [];
        // A null script gives no lines and so an empty list.
        foreach (string line in script?.Split('\n') ?? [])
        {
            // Splits at the first equals sign, so MaxComboMinMax=100,200 gives the keyword and
            // 100,200, and further equals signs stay in the value. A line without one has a single
            // part and is skipped.
            if (line.Split('=', 2) is not [var keyword, var value] || !conditionFactory.TryGetValue(keyword, out ConditionMaker? make))
                continue;

            try
            {
                Condition condition = make(value);
                // Can't fail on the keyword, since the factory's keys are names of this enum.
                condition.Type = Enum.Parse<CONDITION_TYPE>(keyword);
                conditions.Add(condition);
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
            }
        }

        return conditions;
    }

    public abstract class Condition
    {
        public CONDITION_TYPE Type { get; set; }

        /// <summary>Whether the play that has just ended meets this condition.</summary>
        public abstract bool Test(Data data);
    }

    /// <summary>
    /// Compares for equality, so ChallengeMission=false is met by a play outside challenge mode
    /// rather than switching the condition off.
    /// </summary>
    public sealed class ConditionBoolValue(string text, Func<bool> actual) : Condition
    {
        public bool Value { get; } = bool.Parse(text);

        public override bool Test(Data data) => actual() == Value;
        public override string ToString() => $"{{Type:{Type}, Value:{Value}}}";
    }

    /// <summary>
    /// Keeps the text unparsed and leaves its meaning to the predicate, so no value is rejected
    /// while reading.
    /// </summary>
    public sealed class ConditionStringValue(string text, Predicate<string> holds) : Condition
    {
        public string Value => text;

        public override bool Test(Data data) => holds(Value);
        public override string ToString() => $"{{Type:{Type}, Value:{Value}}}";
    }

    /// <summary>Met if one of the numbers lies in the range, its ends included.</summary>
    public sealed class ConditionMinMax(string text, Func<IEnumerable<int>> actual) : Condition
    {
        public int Min { get; } = Bound(text, 0);
        public int Max { get; } = Bound(text, 1);

        /// <summary>
        /// One match is enough: grades 2 and 5 meet the range 4 to 6 because of the 5. With no
        /// numbers at all the condition isn't met.
        /// </summary>
        public override bool Test(Data data) => actual().Any(number => (float)number >= Min && (float)number <= Max);
        public override string ToString() => $"{{Type:{Type}, Min:{Min}, Max:{Max}}}";

        /// <summary>
        /// Takes the part at the index, so a third number is ignored. If the second is missing, as
        /// in 100 alone, int.Parse throws and ReadScript skips the line.
        /// </summary>
        static int Bound(string text, int index) =>
            int.Parse(text.Split(',').ElementAtOrDefault(index) ?? "", CultureInfo.InvariantCulture);
    }

    public sealed class ConditionList<T>(string text, Func<T?> actual) : Condition where T : struct, IParsable<T>
    {
        /// <summary>
        /// Parsed as a whole: one bad part, as in 1,x,3, throws and the line is dropped, not just
        /// that part.
        /// </summary>
        public T[] Values { get; } = [.. text.Split(',').Select(static part => T.Parse(part, CultureInfo.InvariantCulture))];

        /// <summary>
        /// A null code, as when no song is selected, matches nothing.
        /// </summary>
        public override bool Test(Data data) => actual() is { } code && Values.Contains(code);
        public override string ToString() => $"{{Type:{Type}, Values:{string.Concat(Values.Select(static code => $"{code},"))}}}";
    }
}

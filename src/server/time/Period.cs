namespace Glimmerix.Server;

/// <summary>
/// A day, week or month of the game, in the time of Seoul. `End` is the first moment after it. Periods of one kind are numbered one after
/// the other. Weeks begin on Monday.
/// </summary>
readonly record struct Period(int Number, DateTimeOffset Start, DateTimeOffset End)
{
    /// <summary>The start of period 0 of every kind. A week, a month and a year begin there.</summary>
    static readonly DateTimeOffset origin = new(2024, 1, 1, 0, 0, 0, Call.Seoul);

    public long StartMs => Start.ToUnixTimeMilliseconds();
    public long EndMs => End.ToUnixTimeMilliseconds();

    /// <summary>`turnsAt` is the time of day at which one period gives way to the next.</summary>
    public static Period Day(DateTimeOffset time, TimeSpan turnsAt = default) => Of(time, new Stretch(1, 'd'), turnsAt);

    public static Period Week(DateTimeOffset time, TimeSpan turnsAt = default) => Of(time, new Stretch(1, 'w'), turnsAt);

    public static Period Week(int number) => Numbered(number, new Stretch(1, 'w'));

    public static Period Month(DateTimeOffset time) => Of(time, new Stretch(1, 'm'));

    public static Period Of(DateTimeOffset time, Stretch length, TimeSpan turnsAt = default)
    {
        DateTimeOffset local = (time - turnsAt).ToOffset(Call.Seoul);
        double passed = length.Unit == 'm'
            ? ((local.Year - origin.Year) * 12 + local.Month - 1) / (double)length.Count
            : (local - origin) / (length.After(origin) - origin);
        Period period = Numbered((int)Math.Floor(passed), length);
        return period with { Start = period.Start + turnsAt, End = period.End + turnsAt };
    }

    public static Period Numbered(int number, Stretch length) =>
        new(number, length.After(origin, number), length.After(origin, number + 1));
}

/*
 * Plays charts on the stage by reporting key events and compares the letters of the notes with
 * what is expected. Each test opens a chart with Start, brings the keys down and up at chosen
 * moments, often through At, and then reads Judgements. A report waits for the next frame, and the
 * stage's clock moves only as the test moves it. So the order of events and frames decides the
 * result, not the speed of the machine.
 */
using Glimmerix.Engine;
using Glimmerix.Play;

namespace Glimmerix.Tests;

public sealed class KeyTests : TrackStage
{
    public static TheoryData<string> Charts =>
    [
        .. new[] { "src/server/content/songs", "assets" }
            .SelectMany(static folder => Directory.GetFiles(TestProcess.InRepository(folder), "*.seq", SearchOption.AllDirectories))
            .Select(static path => Path.GetRelativePath(TestProcess.InRepository(""), path)).Order(),
    ];

    [Theory, MemberData(nameof(Charts))]
    public void EverySampleChartCanBePlayedToAllSuperPerfect(string path)
    {
        Prepare(File.ReadAllText(TestProcess.InRepository(path)));
        // The place in the list is the difficulty: type 104 gives 0, 107 gives 1 and 113 gives 2.
        Difficulty = (IngameView.DIFFICULT_MODE)Array.IndexOf([104, 107, 113], Datas.LoadedSequenceInfo.type);
        Start();

        // As a good player does: now a little early, now a little late.
        PlayByKeys(static note => (note.Id * 7 % 5 - 2) * 0.02f);
        // The offsets repeat over five ids and run from -0.04 to 0.04 s, which stays within the
        // 0.05 s at which a press is still an S.
        Assert.Equal(new string('S', Notes.Length), Judgements);
        Assert.Equal((uint)Notes.Length, View.ComboCountMax);
    }

    [Theory]
    [InlineData("easy")]
    [InlineData("normal")]
    [InlineData("hard")]
    public void WhateverIsPressedEachNoteIsJudgedOnce(string chart)
    {
        Prepare(File.ReadAllText(TestProcess.InRepository($"src/server/content/songs/rock-paper-thunder/{chart}.seq")));
        IngameView.IsInvincible = true;
        Start();
        int[] lanes = [.. Enumerable.Range(0, IngameView.TRACK_MAX_NUM).Where(lane => View.Mode.HasLane(lane))];
        var random = new Random(7);
        Until(() => View.State != IngameView.STATE.Running, () =>
        {
            if (random.Next(5) == 0)
                Key(random.GetItems(lanes, 1)[0], random.Next(2) == 0);
        });

        Assert.Equal(Notes.Length, View.JudgementCount.Sum());
        Assert.All("MGPS", judgement => Assert.Contains(judgement, Judgements));
        Assert.DoesNotContain('-', Judgements);
    }

    [Fact]
    public void NoPressIsLostHoweverShortItIs()
    {
        Start(Chart(13, "3 5", "3 6", "4 2", "4.05 2", "8 12"));
        At(Notes[0], 0, () => Tap(6, 5));
        Assert.Equal("SS---", Judgements);

        At(Notes[2], 0, () => Tap(2, 2));
        Pass();
        Assert.Equal("SSSS-", Judgements);

        // The tap waits for the next frame, which lasts 0.9 s and ends as the note is due. It
        // counts at that frame's time and is an S.
        At(Notes[4], -0.9);
        Tap(12);
        Pass(0.9);
        Assert.Equal("SSSSS", Judgements);
    }

    /// <summary>Each note has a neighbour on the lane to its right, which a late press must not reach.</summary>
    [Fact]
    public void TheTimeOfAPressTellsSuperPerfectFromPerfect()
    {
        (double Late, char Judgement)[] presses = [(-0.05, 'S'), (0.05, 'S'), (-0.08, 'P'), (0.08, 'P'), (0.14, 'P'), (0.2, 'G')];
        Start(Chart(13, presses.SelectMany(static (_, i) => new[] { $"{3 + i} 6", $"{3 + i} 7" })));
        foreach ((int place, (double late, _)) in presses.Index())
            At(Notes[2 * place], late, () => Tap(6));

        ToTheEnd();
        Assert.Equal(string.Concat(presses.Select(static press => $"{press.Judgement}M")), Judgements);
    }

    [Fact]
    public void AKeyPlaysOnlyItsOwnLaneAndItsRepeatsNothing()
    {
        Start(Chart(13, "3 6", "4 5", "5 5"));
        At(Notes[0], 0, () => Tap(5, 7));
        At(Notes[1], 0, () => Key(5, isDown: true));
        At(Notes[2], 0, () => Input.Report(new InputEvent(InputKind.KeyDown) { KeyPosition = KeyPosition.T, IsRepeat = true }));
        ToTheEnd();
        Assert.Equal("MSM", Judgements);
    }

    /// <summary>
    /// The first and the last row both leave 0.15 s without a key. On the way from lane 0 to lane 2
    /// this is forgiven, but on a run that stays on lane 0 the later notes drop to G. A gap of 0.4
    /// s is too long for a slide as well.
    /// </summary>
    [Theory]
    [InlineData(2, -0.15, 0, "SSS")]
    [InlineData(2, -0.1, 0.05, "SSS")]
    [InlineData(2, 0.1, -0.1, "SSS")]
    [InlineData(2, -0.4, 0, "SGG")]
    [InlineData(0, -0.5, -0.35, "SGG")]
    public void OnlyASlideForgivesAGapBetweenTwoKeys(int next, double up, double down, string judgements)
    {
        Start(Chart(7, "3 0 11", $"4 {next} 12", $"5 {next} 12"));
        At(Notes[0], 0, () => Key(0, isDown: true));
        // At cannot go back in time, so the earlier event must come first: in the third row the
        // new key goes down at -0.1 before the old one goes up at 0.1.
        foreach ((double late, bool isDown) in new[] { (up, false), (down, true) }.Order())
            At(Notes[1], late, () => Key(isDown ? next : 0, isDown));

        ToTheEnd();
        Assert.Equal(judgements, Judgements);
    }

    /// <summary>
    /// The gap is 0.15 s on one lane, as in the last row above, but this run goes on to lane 2 and
    /// so counts as a slide.
    /// </summary>
    [Fact]
    public void ASlidesKeyThatIsPressedAgainInTimeIsStillTheSameFinger()
    {
        Start(Chart(7, "3 0 11", "4 0 12", "5 2 12"));
        At(Notes[0], 0, () => Key(0, isDown: true));
        At(Notes[0], 0.3, () => Key(0, isDown: false));
        At(Notes[0], 0.45, () => Key(0, isDown: true));
        At(Notes[2], 0, () => Key(2, isDown: true));
        Assert.Equal("SSS", Judgements);
    }

    [Theory]
    [InlineData(true, "SSS")]
    [InlineData(false, "SMM")]
    public void NothingIsJudgedInAPauseAndAKeyThatIsDownThenIsPressedAnew(bool isDown, string judgements)
    {
        Start(Chart(4, "3 0 11", "4 0 12", "5 0 12"));
        At(Notes[0], 0, () => Key(0, isDown: true));
        At(Notes[1], -0.21);
        Time.Seconds += 0.05;
        View.Pause();
        // One case reports the key down again while it is held, the other lets it go during the
        // pause, which loses the rest of the run.
        Key(0, isDown);
        for (int i = 0; i < 30; i++)
            Pass();
        Assert.Equal("S--", Judgements);

        View.Resume();
        ToTheEnd();
        Assert.Equal(judgements, Judgements);
    }

    [Fact]
    public void LosingTheFocusPausesAndLetsGoOfTheKeys()
    {
        Start(Taps(4));
        At(Notes[0], 0, () => Key(0, isDown: true));
        Input.Report(new InputEvent(InputKind.FocusLost));
        AppEvents.Focus(false);
        Pass();
        Assert.Equal((true, true, false), (View.IsPaused, View.PopupPanel.IsActive, Input.IsHeld(KeyPosition.D)));

        // The focus coming back does not end the pause: five seconds would carry the play past the
        // other notes, yet they keep their dashes.
        AppEvents.Focus(true);
        Pass(5);
        Assert.Equal((true, "S---"), (View.IsPaused, Judgements));
    }
}

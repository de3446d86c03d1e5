/*
 * Plays charts frame by frame on the TrackStage and checks fever, life, score, cards, bombs and
 * items. A test sets the static options and Deck, calls Start, or Prepare and then Start, and
 * judges notes through Play, At or PlayByKeys. Results are read from the view and its score, and
 * Told collects the events by which a play ends. Many expectations depend on the exact number of
 * notes played before them, so inserting a note shifts those after it.
 */
using Glimmerix.Engine;
using Glimmerix.Play;
using Glimmerix.Session;
using Glimmerix.Ui.Kit;
using static Glimmerix.Play.IngameView;

namespace Glimmerix.Tests;

/// <summary>With a hundred notes on EASY and a card of score 7, a perfect is worth 800.</summary>
public sealed class FeverAndLifeTests : TrackStage
{
    public FeverAndLifeTests() => Deck = [new IngameCard { Score = 7 }];

    /// <summary>Plays the next notes so late, or misses them.</summary>
    void Play(int count, double? late = 0)
    {
        // The notes are picked before the first is played, so that judging them cannot change the
        // choice. 0.31 seconds is just past the last moment at which a tap still counts.
        foreach (Note note in Notes.Where(static note => !note.IsJudged).Take(count).ToArray())
            At(note, late ?? 0.31, late is null ? null : () => Tap(0));
    }

    [Fact]
    public void FeverClimbsByPointsFallsByCountAndPaysItsPotWhenItEnds()
    {
        Start(Taps(100));
        // Each level needs its own count of perfect taps, 5, 6, 7 and 8, and one tap fewer leaves
        // the level as it was.
        foreach ((int notes, FEVER level) in new[] { (5, FEVER.Fever), (6, FEVER.FeverEx), (7, FEVER.FeverEx2), (8, FEVER.FeverFinal) })
        {
            Play(notes - 1);
            Assert.Equal(level - 1, CurrentFeverState);
            Play(1);
            Assert.Equal(level, CurrentFeverState);
        }

        // The pot starts filling after the first fever is reached: 6 notes at 80, 7 at 160, 8 at
        // 240 and 10 at 320 make 6720. The plain score is 26 perfect taps at 1600 and 10 good ones
        // at 400, or 45600. The ten good notes also use up the highest level, which falls by one.
        const int Pot = 6 * 80 + 7 * 160 + 8 * 240 + 10 * 320, Plain = 26 * 1600 + 10 * 400;
        Play(10, late: 0.2);
        Assert.Equal((FEVER.FeverEx2, Plain, Pot), (CurrentFeverState, View.Score.CurrentScore, View.Score.CurrentRaveBonus));

        // One miss ends the fever. The pot moves into the score, and the only card is credited
        // with all of it.
        Play(1, null);
        Assert.Equal((FEVER.LifeGauge, Plain + Pot, 0), (CurrentFeverState, View.Score.CurrentScore, View.Score.CurrentRaveBonus));
        Assert.Equal(Plain + Pot, View.Score.MemberScores[0], 0.01);

        // Good hits bring no life back.
        Play(3, late: 0.2);
        // The miss left 90 life and each perfect tap brings back one: nine make 99, and the tenth
        // fills the gauge, which leads back to the first state.
        Play(9);
        Assert.Equal((FEVER.LifeGauge, 99), (CurrentFeverState, CurrentLifeGauge));
        Play(1);
        Assert.Equal(FEVER.Begin, CurrentFeverState);

        PlayByKeys();
        Assert.Equal((STATE.EndingRaveFinal, 0), (View.State, View.Score.CurrentRaveBonus));
        Until(() => Told.Count > 0);
        Assert.Equal([EVENT.Clear], Told);
    }

    [Fact]
    public void PerfectsAloneBringTheFirstFeverWhateverTheLengthOfTheChart() =>
        Assert.All(Enumerable.Range(1, 500).Select(static notes => new FeverTableData(notes)),
            static table => Assert.True(table.FeverLevelPoint[(int)FEVER.Begin] <= table.FeverCount));

    /// <summary>
    /// Samples are 0.3 seconds apart, so each brings a fifth of the way: the fade is complete at
    /// the fifth, and the sixth shows that it stays there.
    /// </summary>
    [Fact]
    public void TheNightOfANewLevelComesEvenlyWithinASecondAndAHalf()
    {
        Start(Taps(1));
        // Taken before the change is asked for, as the value from which the fade is measured.
        List<float> light = [Light];
        View.Renderer.RenderFeverAndLifeGauge((int)FEVER.LifeGauge, 1, force: false);
        for (int step = 0; step < 6; step++)
        {
            for (int frame = 0; frame < 0.3 * Frame.PerSecond; frame++)
                Pass();
            light.Add(Light);
        }

        Assert.Equal([0, 20, 40, 60, 80, 100, 100], light.Select(now => (int)Math.Round((light[0] - now) / (light[0] - light[^1]) * 100)));
    }

    float Light => View.Renderer.BG.color.R;

    /// <summary>
    /// Nobody taps, so each note is a miss. Full life lasts for 10, 5 or 4 of them by difficulty,
    /// and 100 energy stretches the 4 to 7.
    /// </summary>
    [Theory]
    [InlineData(DIFFICULT_MODE.Easy, 0, 10)]
    [InlineData(DIFFICULT_MODE.Normal, 0, 5)]
    [InlineData(DIFFICULT_MODE.Hard, 0, 4)]
    [InlineData(DIFFICULT_MODE.Hard, 100, 7)]
    public void MissesEndThePlayOnceAndEnergyPutsThatOff(DIFFICULT_MODE difficulty, int energy, int misses)
    {
        (Difficulty, Deck) = (difficulty, [new IngameCard { Energy = energy }]);
        Start(Taps(20));
        Until(() => View.IsGameOver);
        // Further frames would bring more misses or a second event if the play went on after its
        // end.
        Pass(10);
        Assert.Equal((misses, true), (Judgements.Count('M'), View.IsPaused));
        Assert.Equal([EVENT.Gameover], Told);
    }

    [Fact]
    public void TheCardsTakeTurnsAndEachKeepsWhatItHasEarned()
    {
        // The second seat is empty and still takes its turn of two notes. Either seat may begin,
        // so the expectations follow from who was first.
        Deck = [new IngameCard { Score = 7, Grade = 4 }, null];
        CardRotation = 2;
        EnableRaveAndGauge = false;
        Start(Chart(4, "3 0", "5 0", "9 0", "10 0"));
        int first = View.CardFrontIndex;
        Play(2);
        Assert.Equal((1 - first, first == 0 ? -1 : 4), (View.CardFrontIndex, CurrentCardTier));

        Play(2);
        // Whoever begins earns three times what the same seat would earn second: 120,000 against
        // 40,000 with the card, 36,000 against 12,000 without.
        Assert.Equal(
            first == 0 ? [3 * 40_000, 12_000] : [40_000, 3 * 12_000], View.Score.MemberScores.Select(static sum => Math.Round(sum)));

        // The plus stands before the first digit.
        UINumber points = View.Renderer.CardBonusNum;
        // The digits are held last first, so the leading one is at the end of the array.
        Assert.InRange(points.Transform[points.Length - 1].LocalPosition.X - points.Signs[0].transform!.LocalPosition.X, 5, 20);
    }

    /// <summary>
    /// The decks have 1, 5, 9 and 13 cards. Level 1 already begins at the second fever, skipping
    /// the first, and the lighting of the cards makes no difference.
    /// </summary>
    [Theory]
    [InlineData(0, true, FEVER.Begin)]
    [InlineData(1, true, FEVER.FeverEx)]
    [InlineData(2, false, FEVER.FeverEx2)]
    [InlineData(3, true, FEVER.FeverFinal)]
    public void TheThemeLevelSetsTheFeverToBeginWithEvenWhereNoCardLights(int level, bool lights, FEVER fever)
    {
        (Deck, EnableThemeBonus) = ([.. Enumerable.Repeat(new IngameCard { IsRaveBonusEffect = lights }, 1 + 4 * level)], true);
        Prepare(Taps(4));
        Datas.LoadedRaveBonus = level;
        Start();
        Assert.Equal((fever, false), (CurrentFeverState, View.ThemeBonus.IsOpened));
    }

    [Fact]
    public void InABattleBombsAreToBeLetPassAndAnItemIsTakenOnce()
    {
        GameControl.PlayMode = GameControl.PLAYMODE_TYPE.MusicBattle;
        Start(Taps(6));
        // Tapping a bomb counts as a miss and letting it pass as the best judgement, hence the
        // "MS" below. The items land on the third and sixth notes; taking the first turns the
        // second into a CollectEvent.
        Notes[0].SpecialType = Notes[1].SpecialType = Note.SPECIAL_TYPE.Bomb;
        View.AddToItemNote(4, Note.SPECIAL_TYPE.ItemLv1, Note.ITEM_TYPE.SpeedUp);
        View.AddToItemNote(5.5f, Note.SPECIAL_TYPE.ItemLv1, Note.ITEM_TYPE.SpeedUp);
        Assert.Equal([-1, -1, 1, -1, -1, 1], Notes.Select(static note => note.GetItemLevel()));

        Play(1);
        Play(1, null);
        Play(1);
        Assert.Equal(("MSS---", Note.SPECIAL_TYPE.CollectEvent), (Judgements, Notes[5].SpecialType));

        int usual = View.ViewDuration;
        View.SpecialEffectSpeed = LANE_EFFECT.SPEED_UP;
        View.Pause();
        At(Notes[5], 1);
        Assert.Equal((336, 2.2, 0), (usual, Math.Round(View.ViewDuration / 96.0, 1), View.Score.CurrentRaveBonus));
    }

    [Fact]
    public void BombsFallOnSomeOfTheTapsOfTheirSecondsAndAForcedEndMissesAllThatIsLeft()
    {
        Start(Taps(100));
        View.SetNewSpecialBombNote(10, 30);
        Note[] bombs = Array.FindAll(Notes, static note => note.IsSpecial);
        // Which taps become bombs is not fixed, so only their number and their time, from 10
        // seconds on for 30, can be bounded.
        Assert.InRange(bombs.Length, 5, 55);
        Assert.All(bombs, static bomb => Assert.InRange(bomb.Sec, 10, 40.1));

        Play(1);
        // The 99 notes left are judged as missed, yet the play ends as cleared and not as lost.
        View.ForceStageClear();
        Until(() => Told.Count > 0);
        Assert.Equal(("S" + new string('M', 99), EVENT.Clear), (Judgements, Told[0]));
    }
}

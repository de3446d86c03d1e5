using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.CardBooks;

/// <summary>A card's score and energy, each with a gauge, and what an upgrade has added to them.</summary>
public sealed class CardStatInfoView : View
{
    public sealed class Params
    {
        public bool isRCard;
        public int score, energy, maxCardScore, maxCardEnergy;

        /// <summary>For an R card, the part of its present tier that its score has passed.</summary>
        public float scoreAmount;
    }

    /// <summary>How an R card's gauge moves after an upgrade.</summary>
    /// <param name="barValueAt">Returns the gauge's value at a part of the animation, from 0 to 1. It can fill more than once.</param>
    public sealed record ParamsAnimGauge(int deltaScore, float timeDelay, float timeLength, Func<float, float> barValueAt);

    public CardStatGaugeView scoreGauge = null!, energyGauge = null!;
    public Label score = null!, scoreRise = null!, energy = null!, energyRise = null!;

    Wait.Data? moving;

    /// <param name="p">Null if there is no card.</param>
    public void Refresh(Params? p)
    {
        Wait.Stop(moving);
        ShowDifference(0, 0);
        (score.Text, energy.Text) = p == null ? ("-", "-") : ($"{p.score}", $"{p.energy}");
        scoreGauge.Clear();
        energyGauge.Clear();

        // The energy of an R card hardly grows, so its number is enough.
        energyGauge.Object.Active = p is not { isRCard: true };
        if (p is { isRCard: true })
            scoreGauge.Value = p.scoreAmount;
        else if (p != null)
            ApplyGauges(p, 0, 0);
    }

    public void RefreshAnimGauge(Params p, ParamsAnimGauge anim)
    {
        Refresh(p);
        if (!p.isRCard || anim.deltaScore == 0)
            return;

        Show(scoreRise, anim.deltaScore);
        scoreGauge.ShowMoving();
        scoreGauge.Value = anim.barValueAt(0);
        moving = Wait.ActiveWithProgress(anim.timeDelay + anim.timeLength, isUsingLock: false, wait =>
        {
            if (IsDestroyed)
                Wait.Stop(wait);
            else
                scoreGauge.Value = anim.barValueAt(Math.Clamp((wait.Progress * wait.TimeLength - anim.timeDelay) / anim.timeLength, 0, 1));
        });
    }

    /// <summary>Called after one of the two refreshes. It shows what the card has gained.</summary>
    public void RefreshRise(Params? p, int deltaScore, int deltaEnergy)
    {
        if (p == null)
            return;

        if (deltaScore > 0)
            Show(scoreRise, deltaScore);
        if (deltaEnergy > 0)
            Show(energyRise, deltaEnergy);
        if (!p.isRCard)
            ApplyGauges(p, deltaScore, deltaEnergy);
    }

    /// <summary>Called after a refresh. It shows how much stronger or weaker the card is than another one.</summary>
    public void ShowDifference(int deltaScore, int deltaEnergy)
    {
        Show(scoreRise, deltaScore);
        Show(energyRise, deltaEnergy);
    }

    static void Show(Label rise, int delta)
    {
        rise.Text = delta == 0 ? "" : $"{delta:+0;-0}";
        rise.Style = rise.Style with { Color = delta < 0 ? Palette.Error : Palette.Good };
    }

    void ApplyGauges(Params p, int deltaScore, int deltaEnergy)
    {
        scoreGauge.ApplyGauge(p.maxCardScore, p.score, deltaScore);
        energyGauge.ApplyGauge(p.maxCardEnergy, p.energy, deltaEnergy);
    }

    /// <summary>Two lines on paper, 84 high in all.</summary>
    public static CardStatInfoView Build(float width)
    {
        var view = new CardStatInfoView();
        return Pieces.Box("Stats",
            Line("Score", INVENTORY_INFO_TEXT_SCORE, "star", Palette.MarigoldLip, Palette.Marigold,
                out view.scoreGauge, out view.score, out view.scoreRise).At(0.5f, 1),
            Line("Energy", INVENTORY_INFO_TEXT_LIFE, "i-heart", Palette.Coral, Palette.Coral,
                out view.energyGauge, out view.energy, out view.energyRise).At(0.5f, 0)
        ).Sized(width, 84).Add(view);

        SceneObject Line(
            string name, int caption, string icon, Color ink, Color fill, out CardStatGaugeView gauge, out Label value, out Label rise) =>
            Pieces.Box(name,
                Pieces.Icon(icon, ink, 26).At(0, 0.5f),
                Text.Caption(Say(caption)).Named("Caption").Sized(width - 122, 16).At(0, 1, 34, -3),
                (gauge = CardStatGaugeView.Build(width - 122, fill)).MiddleAt(0, 0, 34 + (width - 122) / 2, 13),
                (value = Text.Number(size: 20)).Sized(46, 28).At(1, 0.5f, -38),
                (rise = Text.Number(size: 14, color: Palette.Good, align: TextAlign.Left)).Named("Rise").Sized(35, 22).At(1, 0.5f)
            ).Sized(width, 40);
    }
}

namespace Glimmerix.Engine;

/// <summary>How something passes from 0 to 1: where it is quick and where slow.</summary>
public sealed class Easing
{
    const int Steps = 64;

    public static readonly Easing Linear = new(0, 0, 1, 1);

    /// <summary>Sets off quickly and arrives gently: for nearly everything that moves.</summary>
    public static readonly Easing Out = new(0.2f, 0.8f, 0.2f, 1);

    public static readonly Easing In = new(0.8f, 0, 0.8f, 0.2f);
    public static readonly Easing InOut = new(0.5f, 0, 0.5f, 1);

    /// <summary>Goes 6% too far and comes back: for popups, stars and cards.</summary>
    public static readonly Easing Overshoot = new(0.2f, 1.43f, 0.4f, 1);

    /// <summary>Stays at 0 until the end.</summary>
    public static readonly Easing Hold = new(static part => part < 1 ? 0 : 1);

    readonly Func<float, float>? formula;
    readonly float[] steps = [];

    /// <summary>A curve from (0, 0) to (1, 1), bent by two points as in style sheets.</summary>
    public Easing(float x1, float y1, float x2, float y2)
    {
        steps = new float[Steps + 1];
        for (int i = 0; i <= Steps; i++)
        {
            // Time always grows along the curve, so halving the range finds the point that belongs to this moment.
            float low = 0, high = 1;
            for (int halving = 0; halving < 24; halving++)
            {
                float middle = (low + high) / 2;
                (low, high) = Bend(x1, x2, middle) < (float)i / Steps ? (middle, high) : (low, middle);
            }

            steps[i] = Bend(y1, y2, high);
        }

        (steps[0], steps[Steps]) = (0, 1);
    }

    public Easing(Func<float, float> formula) => this.formula = formula;

    /// <summary>Where it is after this part of the time.</summary>
    public float At(float part)
    {
        if (formula != null)
            return formula(part);

        float place = Math.Clamp(part, 0, 1) * Steps;
        int step = Math.Min((int)place, Steps - 1);
        return float.Lerp(steps[step], steps[step + 1], place - step);
    }

    static float Bend(float a, float b, float t) => 3 * (1 - t) * (1 - t) * t * a + 3 * (1 - t) * t * t * b + t * t * t;
}

namespace Glimmerix.Engine;

static class Spring
{
    /// <summary>One step of a movement that arrives after about <paramref name="time"/> seconds without swinging.</summary>
    public static float Toward(float from, float to, ref float velocity, float time, float passed)
    {
        float pace = 2 / Math.Max(0.0001f, time), decay = MathF.Exp(-pace * passed);
        float way = from - to, change = (velocity + pace * way) * passed;
        velocity = (velocity - pace * change) * decay;
        float reached = to + (way + change) * decay;

        // Speed from before must not carry it past its goal.
        if (to > from == reached > to)
        {
            velocity = 0;
            return to;
        }

        return reached;
    }
}

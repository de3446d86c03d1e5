namespace Glimmerix.Play;

public sealed partial class IngameView
{
    /// <summary>The points and bonuses of the fever levels. A longer chart needs more points for each level.</summary>
    public sealed class FeverTableData
    {
        public FeverTableData(int noteCount)
        {
            float scale = (float)noteCount / BaseFeverNoteCount;
            // In single precision like the count: else some charts ask for a little more than that many perfects bring.
            float[] points = [0, FeverLevel_1_Enter, FeverLevel_2_Enter, FeverLevel_3_Enter, FeverLevel_4_Enter, FeverLevel_5_Enter];
            FeverLevelPoint = Array.ConvertAll(points, point => (double)(point * scale));
            FeverLevelBonus = [0, 0, FeverLevel_1_Score, FeverLevel_2_Score, FeverLevel_3_Score, FeverLevel_4_Score];
            FeverCount = (int)MathF.Ceiling(scale * FeverLevelEnterCount);
        }

        /// <summary>After how many hits a level is lost, unless the next one was reached.</summary>
        public int FeverCount { get; }

        /// <summary>For each level, the points that are needed for the next one.</summary>
        public double[] FeverLevelPoint { get; }

        /// <summary>By level: what is added to a judgement's rate.</summary>
        public double[] FeverLevelBonus { get; }
    }
}

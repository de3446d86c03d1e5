/*
 * Adds the constant ARTIST_PACK_FREE, -91, to the nested partial class ProvidableCash.
 */
namespace Glimmerix.Rewards;

public static partial class ProvidableItemControl
{
    public static partial class ProvidableCash
    {
        public const int ARTIST_PACK_FREE = -91;
    }
}

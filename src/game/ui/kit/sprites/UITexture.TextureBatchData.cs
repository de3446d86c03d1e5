/*
 * Lets widgets with the same pair of texture and shader share one material by counting its users.
 * Open makes the record for the first user, and each Open needs one later Close, because the
 * record stays in the static map until its count is down to 0.
 */
namespace Glimmerix.Ui.Kit;

public sealed partial class UITexture
{
    /// <summary>A material that all widgets with the same texture and shader share for as long as there are any.</summary>
    public sealed class TextureBatchData
    {
        static readonly Dictionary<(Texture?, Shader), TextureBatchData> map = [];

        readonly (Texture?, Shader) key;
        int references;

        TextureBatchData(Texture? texture, Shader shader)
        {
            key = (texture, shader);
            SharedMaterial = new Material(shader, texture?.Name ?? "") { MainTexture = texture };
        }

        public Material SharedMaterial { get; }

        public static TextureBatchData Open(Texture? texture, Shader shader)
        {
            if (!map.TryGetValue((texture, shader), out TextureBatchData? record))
                map.Add((texture, shader), record = new TextureBatchData(texture, shader));

            record.references++;
            return record;
        }

        public static void Close(TextureBatchData? record)
        {
            // Null is accepted for callers without a record. After the last Close, the next Open
            // for this pair makes a new material.
            if (record != null && --record.references <= 0)
                map.Remove(record.key);
        }
    }
}

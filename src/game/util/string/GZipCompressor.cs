using System.IO.Compression;
using System.Text;

namespace Glimmerix.Util;

public static class GZipCompressor
{
    /// <summary>Inflates gzip data into text. Damaged or broken-off data raises an error.</summary>
    public static void Decompress(byte[] compressedData, out string result)
    {
        using var output = new MemoryStream();
        using (var reader = new GZipStream(new MemoryStream(compressedData), CompressionMode.Decompress))
            reader.CopyTo(output);
        result = Encoding.UTF8.GetString(output.GetBuffer(), 0, (int)output.Length);
    }
}

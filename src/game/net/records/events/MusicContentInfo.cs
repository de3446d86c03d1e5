/*
 * Stores a song extra's type and status as raw numbers and offers both as enums too.
 */
using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>Whether the player has a song's extra picture or video.</summary>
public sealed class MusicContentInfo
{
    public enum Type { Picture = 1, Video = 2 }

    public enum Status { NotHave, Receivable, Have }

    public short contentsCode { get; set; }
    public short type { get; set; }
    public short status { get; set; }
    public short tabCode { get; set; }

    /// <summary>
    /// Computed from the raw number and kept out of the JSON. The cast doesn't check for undefined
    /// values.
    /// </summary>
    [JsonIgnore] public Type ContentType => (Type)type;
    [JsonIgnore] public Status ContentStatus => (Status)status;

    public MusicContentInfo() { }

    /// <summary>
    /// Copies the four stored values. Null leaves them at 0, which reads as NotHave but matches no
    /// Type member.
    /// </summary>
    public MusicContentInfo(MusicContentInfo? value)
    {
        if (value == null)
            return;

        contentsCode = value.contentsCode;
        type = value.type;
        status = value.status;
        tabCode = value.tabCode;
    }
}

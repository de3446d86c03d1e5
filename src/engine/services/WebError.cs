namespace Glimmerix.Engine;

/// <summary>Why a <see cref="WebRequest"/> failed.</summary>
public enum WebError
{
    None,

    /// <summary>No answer, or only a part: no network, unknown host, refused, malformed address, missing file.</summary>
    Connection,

    Timeout,

    /// <summary>The answer has a status of 400 or above. Its body can be read.</summary>
    Status,

    /// <summary>Something could not be saved, either here or by the server: the disk is full, or the folder is read-only.</summary>
    Data,

    Aborted,
}

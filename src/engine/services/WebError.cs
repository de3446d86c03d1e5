namespace Glimmerix.Engine;

/// <summary>Why a <see cref="WebRequest"/> failed.</summary>
public enum WebError
{
    None,

    /// <summary>No answer, or one that broke off: no network, unknown host, refused, malformed address, missing file.</summary>
    Connection,

    Timeout,

    /// <summary>An answer with a status of 400 or above; its body is there to read.</summary>
    Status,

    /// <summary>Something could not be kept, here or by the server: a full disk, a folder without rights.</summary>
    Data,

    Aborted,
}

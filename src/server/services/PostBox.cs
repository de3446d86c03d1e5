namespace Glimmerix.Server;

/// Messages and ticker notices. Nobody writes any yet.
static class PostBox
{
    public static readonly CallTable Calls = new("PostBox")
    {
        SignedIn =
        {
            ["getMessageList"] = _ => Array.Empty<object>(),
            ["pullNoticeMessage"] = _ => new { simpleNotice = Array.Empty<object>(), version = 0 },
        },
    };
}

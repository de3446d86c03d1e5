namespace Glimmerix.Server;

/// Messages and ticker notices.
static class PostBox
{
    public static readonly CallTable Calls = new("PostBox")
    {
        SignedIn =
        {
            ["getMessageList"] = call => Messages.Fetch(call).Select(message => message.Show()),
            ["pullNoticeMessage"] = _ => new { simpleNotice = Array.Empty<object>(), version = 0 },
        },
    };
}

namespace Glimmerix.Server;

/// <summary>Messages and ticker notices. Whether a message expires is the server's to know: what clients say of it is not read.</summary>
static class PostBox
{
    public static readonly CallTable Calls = new("PostBox")
    {
        SignedIn =
        {
            ["getMessageList"] = call =>
            {
                Unclaimed.PostDue(call);
                return Messages.Fetch(call).Select(static message => message.Show());
            },
            ["takeAttachment"] = call => Attachments.Take(call, call.Long(0)),
            ["takeAttachmentAll"] = Attachments.TakeAll,
            ["takeAttachmentSelectItem"] = static call => Attachments.TakeCard(call, call.Long(0), call.Int(1)),
            ["delete"] = static call => Attachments.Delete(call, call.Long(0)),
            ["pullNoticeMessage"] = static call => Ticker.Of(call.Catalogue),
        },
        OnSignIn = (Action<Call>)Unclaimed.PostDue + Circulars.Send,
    };
}

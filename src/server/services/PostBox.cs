namespace Glimmerix.Server;

/// <summary>Messages and ticker notices. The server knows whether a message has expired: what clients send about it is ignored.</summary>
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

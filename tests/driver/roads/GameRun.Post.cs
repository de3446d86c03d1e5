using Glimmerix.Engine;
using Glimmerix.Messages;

namespace Glimmerix.Tests;

sealed partial class GameRun
{
    /// <summary>What the desktop was asked to show.</summary>
    public List<Notification> Notifications { get; } = [];

    public MessageListPopup OpenPost()
    {
        Touch("BtnPost");
        MessageListPopup box = WaitForPopup<MessageListPopup>();
        Settle(0.3);
        return box;
    }

    /// <summary>The row in sight whose title holds some words.</summary>
    public static MessageItem? MessageRow(string words) => App.Popup.Focused?.Object.GetAllInTree<MessageItem>()
        .FirstOrDefault(row => row.flowTitle.firstText.Text.Contains(words, StringComparison.Ordinal));

    /// <summary>As if the player had read the ticker to its end, so that it covers nothing until its lines are due again.</summary>
    public static void SkipTicker()
    {
        while (ServerNoticeControl.GetServerNotice() != "")
            continue;

        ServerNotice.Instance?.anim.Stop();
    }
}

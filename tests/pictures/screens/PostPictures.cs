/*
 * Registers scenarios for the post screens when the module loads, so nothing has to call Register.
 * A scenario drives a GameRun by touches and waits, calls AtRest for the named pictures on the
 * way, and leaves its last screen up. Some open the post list and step into letters, while the
 * others come back after weeks away or put notices up directly.
 */
using System.Runtime.CompilerServices;
using Dapper;
using Glimmerix.Messages;

namespace Glimmerix.Tests;

static class PostPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("post", static game =>
        {
            MessageListPopup box = game.OpenPost();
            // fromTop is taken off the ObjectID, not the row number: if the first free-coin
            // message has ObjectID 120, an offset of 7 looks for 113.
            foreach ((string name, int fromTop) in new[] { ("post-picture", 0), ("post-gift", 1), ("post-points", 7), ("post-long", 15) })
            {
                // Other features post too, but before these.
                MessageControl.Data top =
                    MessageControl.DisplayList.First(static message => message.PaymentCat == Net.PaymentCategory.FREE_QUORVACOIN);
                int index = MessageControl.DisplayList.FindIndex(message => message.ObjectID == top.ObjectID - fromTop);
                // The jump and the two steps come before Find, which may return null for a row.
                box.list.Scroller.JumpTo(index, glides: false);
                game.Step(2);
                game.Touch(box.list.Scroller.Find(index)!.Object.Get<MessageItem>()!.btnDetail);
                game.WaitForPopup<MessageContentsPopup>();
                Pictures.AtRest(game, name);
                game.Back();
                game.Settle();
            }

            Pictures.AtRest(game, "post-end");
            game.Touch("TabSelect");
            Pictures.AtRest(game, "post-choices");
            game.Touch("TabAll");
        });

        Pictures.Add("post-empty", static game =>
        {
            game.OnServer(static call => Server.Repair.Tell(call, "/home/stella/.local/share/glimmerix-server/players.db.damaged"));
            MessageListPopup box = game.OpenPost();
            Pictures.AtRest(game, "post-repair");
            // Single throws unless exactly one letter is listed, which is why this entry also
            // deletes the player's messages on the server.
            game.Touch(box.list.Object.GetAllInTree<MessageItem>().Single().btnDetail);
            game.WaitForPopup<MessageContentsPopup>();
            Pictures.AtRest(game, "post-repair-letter");
            game.Back();
            game.Touch("BtnDelete");
        }, static call => call.Database.Execute("DELETE FROM messages WHERE player = @Player", new { call.Player }));

        Pictures.Add("post-news", static game =>
        {
            game.ComeBackAfter(TimeSpan.FromDays(21));
            game.ReachPopup<UpdateNoticePopup>();
        });

        Pictures.Add("post-notices", static game =>
        {
            ServerNoticeControl.Open();
            MessageControl.GetMessageList(isForce: true, callback: null);
            string message = Storage.LocaleControl.GetString(Storage.LocaleCodes.MISSION_COMPLETE);
            foreach (int type in (int[])[0, 4, 105])
                LocalNoticeControl.AddLocalNotice((LocalNoticeControl.TitleType)type, message);
            game.Wait(2);
        }, atRest: false);
    }
}

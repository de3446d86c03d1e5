/*
 * Registers the roads on which a player chooses a card or a group: from a pack's preview, with a
 * ticket, or from an event gift in the post. A road first gives the player what allows the choice,
 * then uses it, picks a group by name and waits for the popup that follows. Waiting for the
 * popup's type keeps a picture from being taken while the one before is still in front.
 */
using System.Runtime.CompilerServices;
using Glimmerix.CardBooks;
using Glimmerix.Server;

namespace Glimmerix.Tests;

static class ChoicePictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("choice-preview", static game =>
        {
            game.OpenStore(2000);
            game.Touch(game.Product(1).btnDetail);
            game.WaitForPopup<CardPackPreviewPopup>();
            Pictures.AtRest(game, "choice-preview-all");
            game.Touch("Menu3");
        });

        Pictures.Add("choice-ticket", static game =>
        {
            game.OpenStore();
            game.UseTicket(6);
            game.PickGroup(Group(8));
            game.WaitForPopup<SelectCardPopup>();
            Pictures.AtRest(game, "choice-ticket-list");
            game.PickCard(0, 1);
            game.WaitForPopup<SelectCardDetailPopup>();
            Pictures.AtRest(game, "choice-ticket-card");
            game.Touch("BtnOk");
            game.WaitForPopup<CardGetPopup>();
            // This last argument gives the tickets through the server call, where the next road
            // uses game.Give and then has to take the rewards first.
            game.Wait(3);
        }, static call => call.Give("", Reward.Parse("CardTicket 3 A")));

        Pictures.Add("choice-group", static game =>
        {
            game.Give("GroupTicket B");
            Pictures.AtRest(game, "choice-group-given");
            game.TakeRewards();
            game.OpenStore();
            game.UseTicket(8);
            game.PickGroup(Group(1));
            game.WaitForPopup<SpecialCardTicketPopup>();
            Pictures.AtRest(game, "choice-group-question");
            game.Touch("BtnOk");
            game.WaitForPopup<CardGetPopup>();
        });

        Pictures.Add("choice-event", static game =>
        {
            game.TakeFromPost("EventChoice S #1");
            game.WaitForPopup<Music.ChangeGroupPopup>();
            Pictures.AtRest(game, "choice-event-groups");
            game.PickGroup(Group(3));
            game.WaitForPopup<EventSelectCardPopup>();
            Pictures.AtRest(game, "choice-event-list");
            game.PickCard(1, 2);
        });
    }

    /// <summary>
    /// PickGroup goes by name, so the code is turned into the group's name here. A code that isn't
    /// found throws, because the result is used unchecked.
    /// </summary>
    static string Group(int code) => Music.GroupControl.Find(code)!.Name;
}

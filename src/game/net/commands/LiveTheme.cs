/*
 * Reads the player's live themes and sends changes to them, under the server's area name
 * LiveThemeBook. Loading the list fills the shared card table first and then runs the callback,
 * which can therefore look cards up there. The other calls pass their callback on as it is and
 * leave that table alone.
 */
using Glimmerix.Storage;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>The player's live themes.</summary>
public abstract class LiveTheme : ICommand
{
    public sealed class LiveThemeGetListResponse
    {
        public LiveThemeCard[]? liveThemeCards { get; set; }
        public List<short>? liveThemeSounds { get; set; }
        public List<short>? liveThemeGifs { get; set; }
        public short? liveThemeLeader { get; set; }
    }

    /// <summary>Fills the table of live-theme cards. The callback gets the leader (-1 for none), sounds and videos.</summary>
    public static Call getList(Action<Call, short, List<short>, List<short>>? callback) =>
        Send("getList", AnyReply<LiveThemeGetListResponse>((handle, reply) =>
        {
            // Without a reply the table is not touched. A reply without cards still opens it, with
            // an empty array.
            if (reply != null)
                Storage<short, LiveThemeCard>.Open(reply.liveThemeCards ?? [], card => card.cardID, "Storage");
            // AnyReply also reads the result of a failed call, so -1 and empty lists don't prove a
            // failure; the callback has to check the call.
            callback?.Invoke(handle, reply?.liveThemeLeader ?? -1, reply?.liveThemeSounds ?? [], reply?.liveThemeGifs ?? []);
        }));

    public static Call setLeader(Action<Call>? callback, long themeCode, bool isSet) =>
        Send("setLeader", callback, themeCode, isSet);

    public static Call equip(Action<Call>? callback, long objectID, bool equip) =>
        Send("equipCard", callback, objectID, equip);

    public static Call applyBackground(Action<Call>? callback, long objectID, bool apply) =>
        Send("equipBackground", callback, objectID, apply);

    static Call Send(string method, Action<Call>? reply, params object?[] paramz) =>
        Signed("LiveThemeBook", method, ignoreAsset: false, reply, paramz);
}

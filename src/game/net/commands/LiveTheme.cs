using Glimmerix.Storage;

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

    /// <summary>Refills the table of live-theme cards, and gives the leader's code (-1 without one), the sounds and the videos.</summary>
    public static Client.NetworkHandler getList(Action<Client.NetworkHandler, short, List<short>, List<short>>? callback) =>
        Send("getList", AnyReply<LiveThemeGetListResponse>((handle, reply) =>
        {
            if (reply != null)
                Storage<short, LiveThemeCard>.Open(reply.liveThemeCards ?? [], card => card.cardID, "Storage");
            callback?.Invoke(handle, reply?.liveThemeLeader ?? -1, reply?.liveThemeSounds ?? [], reply?.liveThemeGifs ?? []);
        }));

    public static Client.NetworkHandler setLeader(Action<Client.NetworkHandler>? callback, long themeCode, bool isSet) =>
        Send("setLeader", callback, themeCode, isSet);

    public static Client.NetworkHandler equip(Action<Client.NetworkHandler>? callback, long objectID, bool equip) =>
        Send("equipCard", callback, objectID, equip);

    public static Client.NetworkHandler applyBackground(Action<Client.NetworkHandler>? callback, long objectID, bool apply) =>
        Send("equipBackground", callback, objectID, apply);

    static Client.NetworkHandler Send(string method, Action<Client.NetworkHandler>? reply, params object?[] paramz) =>
        Signed("LiveThemeBook", method, false, reply, paramz);
}

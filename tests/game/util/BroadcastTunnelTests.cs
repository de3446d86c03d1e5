/*
 * Checks the static channels that carry messages from publishers to receivers, told apart by key
 * and by value type. Receivers write into one list, so both who was called and in which order can
 * be compared. As channels outlive a test, Dispose resets them, or receivers of one test would be
 * heard in the next.
 */
using Glimmerix.Engine;
using Glimmerix.Util;
using Tunnel = Glimmerix.Util.BroadcastTunnel<string, int>;

namespace Glimmerix.Tests;

public sealed class BroadcastTunnelTests : IDisposable
{
    readonly List<string> heard = [];

    public void Dispose() => BroadcastTunnel.Reset();

    void First(int value) => heard.Add("first " + value);
    void Second(int value) => heard.Add("second " + value);

    /// <summary>
    /// Gives back the live list, not a copy, so the result must be compared before the next call
    /// empties it.
    /// </summary>
    List<string> HeardAfter(string key, int value)
    {
        heard.Clear();
        Tunnel.Notify(key, value);
        return heard;
    }

    [Fact]
    public void ReceiversHearTheirKeyAndTypeInOrder()
    {
        Tunnel.Add("key", First);
        Tunnel.Adds("key", [Second, First]);
        BroadcastTunnel<string, bool>.Add("key", _ => heard.Add("bool"));
        // A receiver added twice is called twice, and the bool channel under the same key stays
        // silent.
        Assert.Equal(["first 1", "second 1", "first 1"], HeardAfter("key", 1));
        Assert.Empty(HeardAfter("Key", 1));

        // Takes out the first of the two entries, which leaves Second ahead of the other First.
        Assert.True(Tunnel.Remove("key", First));
        Assert.Equal(["second 2", "first 2"], HeardAfter("key", 2));

        // Clears the channels for int values; those for bool keep their receivers.
        Tunnel.RemoveAll();
        Assert.False(Tunnel.Remove("key", First));
        Assert.Empty(HeardAfter("key", 3));
        BroadcastTunnel<string, bool>.Notify("key", true);
        Assert.Equal(["bool"], heard);
    }

    [Fact]
    public void ReceiversMayComeAndGoWhileTheyAreCalled()
    {
        void Leaves(int value)
        {
            heard.Add("leaves");
            Tunnel.Remove("key", Leaves);
            // Removed and added again, Second is a new entry at the end. It is left out of the
            // running round and comes after First in the next.
            Tunnel.Remove("key", Second);
            Tunnel.Add("key", Second);
        }

        Tunnel.Add("key", Leaves);
        Tunnel.Add("key", Second);
        Tunnel.Add("key", First);
        Assert.Equal(["leaves", "first 1"], HeardAfter("key", 1));
        Assert.Equal(["first 2", "second 2"], HeardAfter("key", 2));

        // Once this has run, the First added behind it is no longer called, even within the same
        // round.
        Tunnel.Add("key", _ => Tunnel.RemoveAll());
        Tunnel.Add("key", First);
        Assert.Equal(["first 3", "second 3"], HeardAfter("key", 3));
        Assert.Empty(HeardAfter("key", 4));
    }

    [Fact]
    public void AnErrorReachesThePublisherAndLeavesTheChannelWhole()
    {
        void Fails(int value)
        {
            // The removal happens in a round that then breaks off, and must hold all the same:
            // afterwards Second alone is left.
            Tunnel.Remove("key", First);
            throw new InvalidOperationException();
        }

        Tunnel.Add("key", First);
        Tunnel.Add("key", Fails);
        Tunnel.Add("key", Second);
        Assert.Throws<InvalidOperationException>(() => Tunnel.Notify("key", 1));
        Tunnel.Remove("key", Fails);
        Assert.Equal(["second 2"], HeardAfter("key", 2));
    }

    sealed class Listener : Component
    {
        public int Heard;
        public void Hear(int value) => Heard += value;
    }

    [Fact]
    public void ADestroyedObjectHearsNothing()
    {
        Listener listener = new SceneObject("listener").Add<Listener>();
        Tunnel.Add("key", listener.Hear);
        Tunnel.Add("key", First);
        Tunnel.Notify("key", 1);
        listener.Object.DestroyNow();
        Assert.Equal(["first 2"], HeardAfter("key", 2));
        Assert.Equal(1, listener.Heard);
        // The entry vanished after its object was destroyed, so there is nothing left to remove.
        Assert.False(Tunnel.Remove("key", listener.Hear));
    }

    [Fact]
    public void AnEventHasOneReceiver()
    {
        EventTunnel<string, int>.Regist("key", First);
        // A second receiver for a key is refused, and the first one stays in place.
        Assert.Throws<ArgumentException>(() => EventTunnel<string, int>.Regist("key", Second));
        EventTunnel<string, int>.Send("key", 1);
        Assert.True(EventTunnel<string, int>.Unregist("key"));
        // Without a receiver, sending does nothing and raises no error.
        EventTunnel<string, int>.Send("key", 2);
        Assert.Equal(["first 1"], heard);
    }
}

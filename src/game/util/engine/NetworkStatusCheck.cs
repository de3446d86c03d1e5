namespace Glimmerix.Util;

/// <summary>Whether there is a network, asked before downloads and other calls that need the server.</summary>
public static class NetworkStatusCheck
{
    public enum NETWORK_STATUS_TYPE
    {
        NOT_CONNECT,

        /// <summary>Any network that costs nothing by the byte.</summary>
        WIFI,

        MOBILE,
    }

    public static bool CheckStatus() => GetNetworkType() != NETWORK_STATUS_TYPE.NOT_CONNECT;

    public static NETWORK_STATUS_TYPE GetNetworkType() => Device.Network switch
    {
        NetworkReach.Local => NETWORK_STATUS_TYPE.WIFI,
        NetworkReach.Mobile => NETWORK_STATUS_TYPE.MOBILE,
        _ => NETWORK_STATUS_TYPE.NOT_CONNECT,
    };
}

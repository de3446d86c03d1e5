namespace Glimmerix.Server;

/// Every service is one file with its calls. A new one is added here.
static class Services
{
    public static readonly CallTable[] All =
    [
        Platform.Calls,
        Promotion.Calls,
        Account.Calls,
    ];
}

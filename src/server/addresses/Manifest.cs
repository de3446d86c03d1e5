namespace Glimmerix.Server;

/// <summary>The first file that a client reads: where everything else is.</summary>
static class Manifest
{
    public static void Map(WebApplication app, Uri address, Misbehaviour misbehaviour)
    {
        // Every server type and app version gets the same one.
        object Current() => new
        {
            ActiveVersion_Android = "1.0.0",
            ActiveVersion_IOS = "1.0.0",
            ServerUrl = $"{address}api",
            TermsVersion = "1",
            MusicRankServerUrl = $"{address}rank/",
            Cryption = "0",
            OfferwallSuffix = "local",
            MaintenanceUrl = misbehaviour.IsInMaintenance ? $"{address}site/maintenance" : "",
            ProbabilityUrl = $"{address}site/chances?req=data&tit=Glimmerix",
            DateOfBirth = "1",
            TesterIp = Array.Empty<string>(),
            TitleBackgroundUrl = "",
            TitleBackgroundCount = "0",
            TitleBackgroundVideoUrl = "",
            QuorvaAccountDev = "0",
            AssetLoadingVersion = "0",
        };
        app.MapGet("/version/{server}/manifest/{version}", () => Results.Json(Current(), new System.Text.Json.JsonSerializerOptions()));
    }
}

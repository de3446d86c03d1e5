/*
 * Writes what the player does as records through AnalyticsLog. Open has to come first: it connects
 * with the key that GetSDKKey picks by the tracking type, and only if that succeeds writes the
 * version and the cohort. The reporting methods pack their arguments into JSON, and the shorter
 * TrackEvent overloads end in the longest one. Write returns an error or null, which only
 * SetUserID looks at.
 */
using System.Text.Json.Nodes;
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Platforms;

/// <summary>Reports to the analytics what the player does. Without a connection, reports are dropped.</summary>
public static partial class TrackingControl
{
    /// <summary>Categories of events.</summary>
    public const string Economy = "01_economy", Information = "02_information", Card = "03_card",
        Flow = "04_flow", Connecting = "08_connecting";

    const int PlatformCohort = 1, UserIdAttempts = 3;

    public static void Open(string versionString)
    {
        if (AnalyticsLog.Connect(GetSDKKey()))
        {
            AnalyticsLog.Write("version", new() { ["version"] = versionString });
            SetCustomCohort(PlatformCohort, "Android");
        }

        // Firebase doesn't depend on the connection above: it starts even if Connect has failed,
        // unless the tracking type is None.
        if (VersionControl.TrackingTypeValue != VersionControl.TRACKING_TYPE.None)
            FirebaseControl.Initialize();
    }

    /// <summary>Does nothing, since the analytics run as long as the program.</summary>
    public static void Close() { }

    public static string GetSDKKey()
    {
        if (VersionControl.TrackingTypeValue == VersionControl.TRACKING_TYPE.Real)
            return ServiceSettings.AnalyticsKey;

        // A type other than Real and Dev, None included, logs a warning but still gets the same
        // key as Dev.
        if (VersionControl.TrackingTypeValue != VersionControl.TRACKING_TYPE.Dev)
            DebugX.LogWarning("does not found Tapjoy type");
        return ServiceSettings.AnalyticsDevKey;
    }

    public static void SetUserID(string userID)
    {
        // The write is part of the condition, so a success ends the loop at once. A failure is
        // reported as an event whose name joins the attempt and the error, such as "2_" and the
        // error, and then the write is tried again, up to three times in all.
        for (int attempt = 1; attempt <= UserIdAttempts && AnalyticsLog.Write("user", new() { ["id"] = userID }) is { } error; attempt++)
            TrackEvent("TapjoySetUserError", $"{attempt}_{error}", userID, null, 0);
    }

    public static void SetCustomCohort(int variableIndex, string value) =>
        AnalyticsLog.Write("cohort", new() { ["index"] = variableIndex, ["value"] = value });

    public static void SetUserLevel(int userLevel) => AnalyticsLog.Write("level", new() { ["level"] = userLevel });

    /// <summary>An event with up to two texts and three named values; a value without a name is left out.</summary>
    public static void TrackEvent(
        string? category, string name, string? parameter1, string? parameter2,
        string? value1Name, long value1, string? value2Name = null, long value2 = 0, string? value3Name = null, long value3 = 0)
    {
        var values = new JsonObject();
        ReadOnlySpan<(string?, long)> given = [(value1Name, value1), (value2Name, value2), (value3Name, value3)];
        // Setting by name means that of two values with the same name the later one wins. If no
        // value has a name, the record holds an empty object.
        foreach ((string? valueName, long value) in given)
            if (valueName != null)
                values[valueName] = value;

        AnalyticsLog.Write("event", new()
        {
            ["category"] = category, ["name"] = name, ["parameter1"] = parameter1, ["parameter2"] = parameter2, ["values"] = values,
        });
    }

    public static void TrackEvent(string? category, string name, string? parameter1, string? parameter2, long value) =>
        TrackEvent(category, name, parameter1, parameter2, "value", value);

    public static void TrackEvent(string? category, string name, long value) => TrackEvent(category, name, null, null, value);

    /// <summary>Reports a purchase for money. The receipt isn't written: whoever reads the file could use it.</summary>
    public static void TrackPurchase(string? productID, string? productName, string? currency, double price, bool hasReceipt) =>
        AnalyticsLog.Write("purchase", new()
        {
            ["product"] = productID, ["name"] = productName, ["currency"] = currency, ["price"] = price, ["hasReceipt"] = hasReceipt,
        });
}

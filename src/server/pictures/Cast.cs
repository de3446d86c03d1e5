using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>Looks up in the tables who is to be drawn, and in which theme.</summary>
sealed class Cast(IReadOnlyDictionary<string, List<JsonObject>> tables)
{
    const int Hidden = 2;

    public JsonObject Member(int code) => Find("ArtistData", code);

    /// <summary>The members of a group that players can see.</summary>
    public IEnumerable<JsonObject> MembersOf(JsonObject group) => tables["ArtistData"].Where(member =>
        member.Number("group") == group.Code() && Find("ArtistTypeData", member.Number("artistType")).Number("viewType") != Hidden);

    public Theme Theme(int code) => Server.Theme.Named(Find("ThemeData", code).Text("~scene"));

    /// <summary>The theme that a group is known by.</summary>
    public Theme HomeOf(int group) => Theme(Find("GroupData", group).Number("~theme"));

    public static Look In(Theme theme, JsonObject member) =>
        Look.FromSeed(member.Number("~seed")).In(theme, member.Number("group"), member.Number("~seed"));

    /// <summary>In the clothes of the group's own theme, with the hair and eyes that the member is known by.</summary>
    public Look AtHome(JsonObject member)
    {
        var own = Look.FromSeed(member.Number("~seed"));
        return In(HomeOf(member.Number("group")), member) with
        {
            Eyes = own.Eyes,
            HairColour = own.HairColour,
            Hat = "",
            Token = "",
            Gesture = Gesture.None,
        };
    }

    JsonObject Find(string table, int code) =>
        tables[table].Find(row => row.Code() == code) ?? throw new ContentException($"{table} has no row {code}.");
}

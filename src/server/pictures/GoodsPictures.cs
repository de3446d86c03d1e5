/*
 * Draws the goods as pictures: foil packs by kind and size, tickets by kind and card frame, one
 * profile picture, and for artist packs a medallion, a poster and, if signed, autographs. One call
 * builds the whole list from the constants here and the rows of the artist pack table. Packs,
 * medallions and the profile picture share one helper for their scene, which seeds the pose with
 * the member's code, so a member looks the same wherever the theme is the same.
 */
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>Goods that have a member on them: card packs and artist packs.</summary>
sealed class GoodsPictures(Drawings drawings, IReadOnlyDictionary<string, List<JsonObject>> tables)
{
    const int PackPixels = 560;

    /// <summary>
    /// Pairs by position with the members of a kind, so the second member is on the pack of 5. Zip
    /// stops at the shorter list: a size without a member gets no picture.
    /// </summary>
    static readonly int[] packSizes = [1, 5, 10, 30];

    /// <summary>The foil of both seams, the ground, and who is on the packs of each size.</summary>
    static readonly (string Name, Tint Foil, string Scene, int[] Members)[] packKinds =
    [
        ("normal", new("#DDE2FA", "#8C92B8"), "tide", [2001, 3001, 4002, 2002]),
        ("premium", new("#FFC53D", "#D97F00"), "flare", [1001, 1003, 3005, 1004]),
        ("limited", new("#FF9FC0", "#B0246E"), "orbit", [4001, 1002, 1005, 5001]),
    ];

    readonly Cast cast = new(tables);
    readonly EventPictures events = new(drawings, tables);

    public IEnumerable<Picture> Pictures() =>
    [
        .. packKinds.SelectMany(kind => packSizes.Zip(
            kind.Members, (size, member) => Pack($"{kind.Name}-{size}", kind.Foil, Theme.Named(kind.Scene), member, size))),
        .. YearPacks("special", new("#7FF0DC", "#0E7A66"), "bloom", 3002),
        .. YearPacks("second", new("#9DBBFF", "#2150C4"), "aurora", 1005),
        Pack("group", new("#C9B6FF", "#5B3FC4"), Theme.Named("picnic"), 1002, cards: 0),
        .. from kind in new[] { "select", "member", "group" } from frame in CardFrame.All select Ticket(kind, frame),
        drawings.Draw("profiles/first-light", 192, 192, "34 54 172 172", Scene(Theme.Named("volt"), 1001)),
        .. tables["ArtistPackData"].SelectMany(ArtistPack),
    ];

    /// <summary>
    /// Zero stands for the pack without a number, in its name as on its front: "special" gives
    /// packs/special, packs/special-10 and packs/special-30.
    /// </summary>
    IEnumerable<Picture> YearPacks(string name, Tint foil, string scene, int member) =>
        from cards in new[] { 0, 10, 30 } select Pack(cards == 0 ? name : $"{name}-{cards}", foil, Theme.Named(scene), member, cards);

    Picture Ticket(string kind, CardFrame frame) => drawings.Draw(
        $"tickets/{kind}-{char.ToLowerInvariant(frame.Grade)}", 320, 320, "0 0 160 160",
        $"""<use href="#c-{kind}" transform="translate(8 8) scale(4.5)"/><g transform="translate(4 8)">{frame.Badge}</g>""");

    /// <summary>
    /// A pack on a square of 420. The game tears off its top 71. The picture for one card has no number: packs of other sizes use it.
    /// </summary>
    Picture Pack(string name, Tint foil, Theme theme, int member, int cards)
    {
        // Thirteen teeth of 20 make 260, the width of the scene below, and each ends at the height
        // where it began. Another pack width needs another number of teeth.
        string seam = $"M0 14{string.Concat(Enumerable.Repeat("l10-12 10 12", 13))}V48H0z";
        string count = cards <= 1 ? "" : $"""
            <circle cx="316" cy="338" r="42" fill="{foil.Color}"/><circle cx="316" cy="333" r="42" fill="{foil.Fill}"/>
            <text x="316" y="346" text-anchor="middle" font-family="Inter" font-size="34" font-weight="900" fill="#1A1B3F">×{cards}</text>
            """;
        // The member's frame of 240 x 320 loses 14 at the top and at the bottom, which nearly
        // keeps its proportions in 260 x 316. The scene spans 52 to 368, and each seam reaches 8
        // over it, so no gap shows. The lower seam is flipped, so its darker copy moves by -5 to
        // end up lower in the picture, like that of the upper one. The dotted line at 71 is where
        // the game tears.
        return drawings.Draw($"packs/{name}", PackPixels, PackPixels, "0 0 420 420", $"""
            <svg x="80" y="52" width="260" height="316" viewBox="0 14 240 292">{Scene(theme, member)}</svg>
            <path d="M80 52H96Q88 210 96 368H80z" fill="#fff" opacity=".3"/>
            <path d="M340 52H322Q332 210 322 368H340z" fill="#0C1034" opacity=".22"/>
            <g transform="translate(80 12)"><path d="{seam}" fill="{foil.Color}" transform="translate(0 5)"/>
            <path d="{seam}" fill="{foil.Fill}"/></g>
            <g transform="translate(80 408) scale(1 -1)"><path d="{seam}" fill="{foil.Color}" transform="translate(0 -5)"/>
            <path d="{seam}" fill="{foil.Fill}"/></g>
            <path d="M100 42H150M164 42H168" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".7"/>
            <path d="M90 71H332" stroke="#FFF8EE" stroke-width="3" stroke-linecap="round" stroke-dasharray="0 9"/>{count}
            """);
    }

    /// <summary>An artist pack's medallion, the head of its description, and its autographs.</summary>
    IEnumerable<Picture> ArtistPack(JsonObject pack)
    {
        const string Ink = "#1A1B3F";
        string name = $"artist-packs/{pack.Code()}";
        int code = pack.Number("artist");
        JsonObject member = cast.Member(code);
        Theme theme = cast.HomeOf(member.Number("group"));
        yield return drawings.Draw(name, 328, 328, "0 0 164 164", $"""
            <clipPath id="round"><circle cx="82" cy="82" r="76"/></clipPath><circle cx="82" cy="82" r="80" fill="#FFF8EE"/>
            <g clip-path="url(#round)"><svg width="164" height="164" viewBox="20 36 200 200">{Scene(theme, code)}</svg></g>
            """);

        // A signed pack shows the first word on its poster, and each word gets a picture of its
        // own. Other packs show the voice symbol instead, and the loop below has nothing to run
        // over.
        bool isSigned = pack.Flag("signatureUse");
        string sample = isSigned
            ? $"""
                <g transform="translate(270 46) rotate(-4) scale(1.1)"><rect x="-6" y="-2" width="204" height="72" rx="12" fill="#FFC53D"/>
                {Autographs.Draw(member, Autographs.Words[0], Ink)}</g>
                """
            : """<use href="#c-voice" transform="translate(330 36) scale(3.1)"/>""";
        yield return events.Draw($"{name}-poster", 524, 170, EventPictures.Ticket(
            524, 170, EventPictures.Evening(524, 170) + events.Stars(theme, [code], 130, 196, 156, 0) + sample));

        (int width, int height) = (Autographs.Width, Autographs.Height);
        foreach (string word in isSigned ? Autographs.Words : [])
            yield return drawings.Draw(
                $"{name}-{word}", 3 * width, 3 * height, $"0 0 {width} {height}", Autographs.Draw(member, word, Ink));
    }

    string Scene(Theme theme, int member) =>
        theme.Backdrop + Portrait.Draw(Cast.In(theme, cast.Member(member)).Shining(member));
}

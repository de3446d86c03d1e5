/*
 * Draws the invitation once for each language and the poster, which has no words, just once.
 * Members are painted first, then the shade and a dark plate that hide where they end, and last
 * the gift and any words, so the order inside a body decides what covers what.
 */
namespace Glimmerix.Server;

/// <summary>The lobby's invitation to the account service, and the poster beside its forms.</summary>
sealed partial class EventPictures
{
    public IEnumerable<Picture> Accounts() =>
    [
        .. languages.Select(language => Draw($"accounts/invitation_{language}", 524, 300, Ticket(524, 300, $"""
            {Evening(524, 300)}{Stars(Theme.Named("gala"), [4001, 4002, 4003], 350, 236, 164, 92)}
            <path d="M0 196H524V240H0z" fill="url(#event-shade)"/><path d="M0 234H524V300H0z" fill="#10143C"/>
            {Gift(96, 104, 3.2)}
            <g {Words} text-anchor="middle">
            <text x="262" y="256" font-size="28" font-weight="900">{Say(LetterTexts.InvitationTitle, language)}</text>
            <text x="262" y="281" font-size="15" font-weight="700" fill="#FFE08A">{Say(LetterTexts.InvitationSlogan, language)}</text></g>
            """), sharpness: 2)),
        Draw("accounts/poster", 340, 420, Ticket(340, 420, $"""
            {Evening(340, 420)}{Stars(Theme.Named("flare"), [1001, 1003, 1004], 170, 322, 176, 88)}
            <path d="M0 250H340V330H0z" fill="url(#event-shade)"/><path d="M0 322H340V420H0z" fill="#10143C"/>{Gift(170, 340, 2.8)}
            """), sharpness: 2),
    ];

    /// <summary>
    /// Transforms work from the right: a drawing of 32 x 32 is first centred on the origin, then
    /// scaled, turned and moved. Invariant keeps the point in a scale such as 3.2 where the
    /// system's culture would write a comma.
    /// </summary>
    static string Gift(int x, int y, double scale) => FormattableString.Invariant($"""
        <g transform="translate({x} {y}) scale({scale})"><circle r="34" fill="url(#glow)"/>
        <use href="#c-diamond" transform="translate(-19 7) rotate(-18) scale(.6) translate(-16 -16)"/>
        <use href="#c-diamond" transform="translate(20 6) rotate(16) scale(.7) translate(-16 -16)"/>
        <use href="#c-gift" transform="rotate(-5) translate(-16 -16)"/></g>
        """);
}

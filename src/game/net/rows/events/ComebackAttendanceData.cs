/*
 * Carries one row of the comeback table, in which the same number on an icon type, icon, text and
 * quantity marks one reward.
 */
namespace Glimmerix.Net;

/// <summary>The seven rewards of a comeback sheet.</summary>
public sealed class ComebackAttendanceData : IAsset
{
    public short iconType1, iconType2, iconType3, iconType4, iconType5, iconType6, iconType7;
    public short icon1, icon2, icon3, icon4, icon5, icon6, icon7;
    /// <summary>
    /// The attribute applies to all seven fields of this declaration.
    /// </summary>
    [LocaleCode] public int localeName1, localeName2, localeName3, localeName4, localeName5, localeName6, localeName7;
    public int quantity1, quantity2, quantity3, quantity4, quantity5, quantity6, quantity7;
}

/*
 * Calls the popup openers named in one table through reflection and compares what each popup shows
 * and does with the cells of its row. The constructor reads the same table to fill the locale
 * stores, so a text on the screen tells which code the opener asked for, and a code added to the
 * table needs no other entry. The callbacks that Argument makes count into one field, which
 * together with the quit and restart flags tells what closing the popup did.
 */
using System.Linq.Expressions;
using System.Reflection;
using System.Text.RegularExpressions;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.Tests.App;

/// <summary>
/// Walks the ready-made popups. Texts are their own codes here: "18.title" belongs to stock message 18, "why" and 7 are what the
/// opener was given.
/// </summary>
public sealed partial class OpenerTests : GameStage
{
    /// <summary>Opener, template, title, lines of the message, OK, Cancel, and what closing does.</summary>
    const string Table = """
        OpenNetworkNotConnectedPopup Exception_2Btn 122002001 122003001 122004001 122004002 answer
        OpenNetworkNotConnectedPopup_OneBtn_OK Exception_1Btn 122001002 122001003 122104001 - answer
        OpenNetworkNotConnectedPopup_OneBtn_Retry Exception_1Btn 122002001 122003001 122004001 - answer
        OpenNetworkNotConnectedIrreduciblePopup Exception_1Btn 122002001 122003001 122004002 - answer
        OpenDownloadByDataWarningPopup Exception_2Btn 121602001 121603001 121604001 121604002 answer
        OpenDownloadByDataWarningPopup_WithSetupWifi Exception_2Btn 114004103 121603002 121604001 121604003 answer
        OpenDownloadFailedPopup Exception_1Btn 121702001 121703001 121704001 - answer
        OpenNetworkFailedPopup Exception_2Btn 121802001 121303001+7\nwhy 121304001 121304004 answer
        OpenNetworkIrreducibleFailedPopup Exception_1Btn 121802001 121303002+7\nwhy 121304001 - answer
        OpenHttpErrorPopup Exception_2Btn 121802001 121303001+(HTTP_STATUS:why) 121304001 121304004 answer
        OpenHttpIrreducibleErrorPopup Exception_1Btn 121802001 121303002+(HTTP_STATUS:why) 121304001 - answer
        OpenAssetDataUpdatedPopup Exception_1Btn 121502001 121503001 121504001 - answer
        OpenClientUpdatedPopup Exception_1Btn 123102001 123103001 123104001 - quit
        OpenDuplicateLoginPopup Exception_1Btn 120602001 120603001 120604001 - answer
        OpenServerMainternancePopup Exception_1Btn 122102001 122103001 122104001 - answer
        OpenClientStorageErrorPopup Exception_1Btn 121902001 121903001+7\nwhy 121904001 - answer
        OpenGetDataFailedPopup Exception_1Btn 126102001 126103001+7\nwhy 126104001 - answer
        OpenLoginSessionExpiredPopup Exception_1Btn 126122001 126123001+7\nwhy 126124001 - answer
        OpenAdFailedToLoadPopup Exception_1Btn 18.title 18.message+why 18.button - answer
        OpenSelectCardFullPopup Exception_1Btn 100602001 21704023 100604001 - answer
        OpenTryLoginTooMuchTime Notice_1Btn 1001.title 1001.message 1001.button - quit
        OpenNeedPolicyCheckAgreePopup Notice_1Btn 120803007 120803008 120803009 - answer
        OpenDiamondShortagePopup Notice_1Btn 60402001 60403001 60404001 - answer
        OpenRhythmPointShortagePopup Notice_1Btn 60402001 60403002 60404001 - answer
        OpenQuorvaCoinShortagePopup Notice_1Btn 60402001 21600002 60404001 - answer
        OpenHeadphoneShortagePopup Notice_1Btn 60402001 60403003 60404001 - answer
        OpenDiamondShortagePopup2 Notice_2Btn 60402001 60403001 60404001 60204002 answer
        OpenRhythmPointShortagePopup2 Notice_2Btn 60402001 60403002 60404001 60204002 answer
        OpenBuyFailedByInvenFullPopup Notice_1Btn 60402001 60403004 60404001 - answer
        OpenBuyFailedByMaxCardInvenExpandPopup Notice_1Btn 60402001 60403005 60404001 - answer
        OpenItemUpdatePopup Notice_1Btn 60402001 21700020 60404001 - answer
        OpenDisableSendGift Notice_1Btn 60402001 60403006 60404001 - answer
        OpenSucceedBuyProfilePopup Notice_1Btn 60302001 40504005 60304001 - answer
        OpenCannotBuyProfilePopup Notice_1Btn 60702001 40504006 60304001 - answer
        OpenUnAvailableCard Notice_1Btn 100.title 100.message 100.button - answer
        OpenStoreDetailPopup Notice_1Btn 63202001 why 63204001 - answer
        OpenPopupStoreDetailPopup Notice_1Btn 63202001 why 63204001 - answer
        OpenPointRewardItemDetail Notice_1Btn 181470002 7 21600000 - answer
        OpenMonthlyAchievementPopup Notice_1Btn 86.title 86.message 86.button - answer
        OpenGetRecordErrorPopup Notice_1Btn 89.title 89.message 89.button - answer
        GetUserInfoFailedPopup Notice_1Btn 2055.title 2055.message 2055.button - answer
        GetUserCardbookInfoFailedPopup Notice_1Btn 2056.title 2056.message 2056.button - answer
        InventoryThemeEquipFailedPopup Notice_1Btn 2057.title 2057.message 2057.button - answer
        InventoryAllUnEquipFailedPopup Notice_1Btn 2058.title 2058.message 2058.button - answer
        InventoryLockFailedPopup Notice_1Btn 2059.title 2059.message 2059.button - answer
        OpenLiveThemeLivePhotoLoadFailPopup Notice_Blind_1Btn 99.title 99.message 99.button - answer
        OpenArenaIsNotProgress Notice_1Btn 82.title why 82.button - answer
        OpenArenaEnterEndTimePopup Notice_1Btn 78.title 78.message 78.button - answer
        OpenArenaEndCalculatingPopup Notice_1Btn 60602001 60603003:{0} 60604001 - answer
        OpenFailedEntryArenaConditionPopup Notice_1Btn - - - - answer
        OpenSucceedRecieveFreeMicPopup Notice_1Btn - - - - answer
        OpenNotEnteredArenaTimePopup Notice_1Btn - - - - answer
        OpenNotATimeReceiveFreeMICPopup Notice_1Btn - - - - answer
        OpenAlreadyReceivedFreeDailyMICPopup Notice_1Btn - - - - answer
        OpenMicShortagePopup Notice_1Btn - - - - answer
        OpenGetMusicBattleInfoFailedPopup Notice_1Btn 2209.title 2209.message 2209.button - answer
        OpenNotMatchDayPopup Notice_1Btn 2207.title 2207.message 2207.button - answer
        OpenNotOpenMusicBattlePopup Notice_1Btn 2206.title 2206.message 2206.button - answer
        OpenNotPlayTimePopup Notice_1Btn 2205.title 2205.message 2205.button - answer
        OpenMusicBattlePlayCountExceedPopup Notice_1Btn 2213.title 2213.message 2213.button - answer
        OpenMusicBattleEndSeasonPopup Notice_1Btn 2204.title 2204.message 2204.button - answer
        OpenMusicBattleRewardInfoPopup Notice_1Btn 2203.title 2203.message 2203.button - answer
        OpenMusicBattleJoinDenied Notice_1Btn 185000601 185001210 185000903 - answer
        OpenBuySucceedPopup Notice_1Btn 60302001 60303001 60304001 - answer
        OpenBuyFailedByCanceledPopup Notice_1Btn 61302001 61303001 61304001 - answer
        OpenBuyFailedByIAPMarketPopup Notice_1Btn 60602001 60603001 60604001 - answer
        OpenBuyFailedByIAPMarketWithMessagePopup Notice_1Btn 60602001 60603003:why 60604001 - answer
        OpenBuyFailedFromChannelPopup Notice_1Btn 62602001 62603001 62604001 - answer
        OpenBuyFailedByExceptPopup Notice_1Btn 62302001 62303001 62304001 - answer
        OpenIapRetryPopup Notice_2Btn 62442001 62443001 62444001 62444002 answer
        OpenIapNetworkErrorPopup Exception_1Btn 61102001 61103001+7\nwhy 61104001 - answer
        OpenRestartWithAlreadyPurchase Notice_1Btn 60602001 60603002 60604001 - restart
        OpenInAppPurchasePopup_InvalidPurchaseExcept Exception_1Btn 60602001 60603001+7 60604001 - restart
        OpenInAppPurchasePopup_IapUnavailableExcept Notice_1Btn 60602001 60603010 60604001 - answer
        OpenInAppPurchasePopup_IapStoreFailedExcept Notice_1Btn 60602001 60603010 60604001 - answer
        OpenInAppPurchasePopup_NotImplementedExcept Notice_1Btn 123302001 123303001 123304001 - answer
        OpenInAppPurchasePopup_ApiNotImplementedExcept Notice_1Btn 123402001 123403001 123404001 - answer
        OpenInAppPurchasePopup_ExceededNumberOfPurchases Notice_1Btn 65101002 65101003 65101004 - answer
        OpenInAppPurchasePopup_Ok Notice_1Btn 60302001 60303001 60304001 - answer
        OpenInAppPurchasePopup_Cancel Notice_1Btn 61302001 61303001 61304001 - answer
        OpenInAppPurchasePopup_AlreadyReceived Notice_1Btn 60602001 60603002 60604001 - restart
        OpenInAppPurchasePopup_NetworkExcept Exception_1Btn 61102001 61103001+7 61104001 - restart
        OpenInAppPurchasePopup_Except Notice_1Btn 60602001 60603010 60604001 - answer
        OpenInAppPurchasePopup_IapAppleExcept_BadJson Notice_1Btn 60602001 60603003:60603009 60604001 - answer
        OpenInAppPurchasePopup_IapAppleExcept_BadData Notice_1Btn 60602001 60603003:60603004 60604001 - answer
        OpenInAppPurchasePopup_IapAppleExcept_InvalidReceipt Notice_1Btn 60602001 60603003:60603005 60604001 - answer
        OpenInAppPurchasePopup_IapAppleExcept_InvalidSharedSecretKey Notice_1Btn 60602001 60603003:60603006 60604001 - answer
        OpenInAppPurchasePopup_IapAppleExcept_InvalidReceiveServer Notice_1Btn 60602001 60603003:60603007 60604001 - answer
        OpenInAppPurchasePopup_IapAppleExcept_Subscription Notice_1Btn 60602001 60603003:60603008 60604001 - answer
        OpenInAppPurchasePopup_IapGoogleExcept_GoogleIabV3AlreadyOwned Notice_1Btn 60602001 60603003:60603011 60604001 - answer
        """;

    /// <summary>
    /// Counts the calls of the callbacks that Argument makes, whichever parameter they were passed
    /// for. The test runner builds a new instance for each row, so it starts at 0.
    /// </summary>
    int answers;

    /// <summary>
    /// One test case for each line of the table. Trimming also takes off the carriage return that a
    /// line ends with if the source is saved with Windows line ends; it would otherwise stick to
    /// the last cell.
    /// </summary>
    public static TheoryData<string> Rows => [.. Table.Split('\n', StringSplitOptions.TrimEntries)];

    /// <summary>
    /// The base constructor has built the game by now. The stores must be filled here, before the
    /// test calls an opener that looks its texts up.
    /// </summary>
    public OpenerTests()
    {
        LocaleControl.Open();
        // Many codes stand in several rows, hence Distinct. The 7 that Argument hands out is too
        // short for the pattern and is added by hand, so that an opener that takes it for a code
        // shows 7 too.
        IEnumerable<int> codes = Number().Matches(Table).Select(static match => int.Parse(match.Value)).Append(7).Distinct();
        // The title cell alone gives a stock message away: 18.title yields 18, and the message and
        // button cells of that row need no search of their own.
        int[] stock = [.. Stock().Matches(Table).Select(static match => int.Parse(match.Groups[1].Value)).Distinct()];
        // The text of a code is the code itself, except for 60603003, which is a format. A row
        // that expects 60603003:why proves that its place was filled, and the one with
        // 60603003:{0} that it was left open.
        List<LocaleData> texts =
            [.. codes.Select(static code => new LocaleData { code32 = code, enUS = code == 60603003 ? "60603003:{0}" : $"{code}" })];
        // A stock message is found by its own code but shows three texts, so each of the three
        // gets a code here, and Popup below points to them.
        foreach (int code in stock)
            texts.AddRange([Text(code, 1, "title"), Text(code, 2, "message"), Text(code, 3, "button")]);

        Storage<int, LocaleData>.Open([.. texts], static text => text.code32);
        Storage<int, LocalePopupData>.Open([.. stock.Select(Popup)], static popup => popup.code32);
        LocalePopupControl.Open();

        // Stock message 18 gets the codes -181, -182 and -183. Negative codes can't meet those
        // read from the table, and as the parts run from 1 to 3, two stock messages can't share
        // one.
        static int PartOf(int code, int part) => -code * 10 - part;
        static LocaleData Text(int code, int part, string name) => new() { code32 = PartOf(code, part), enUS = $"{code}.{name}" };
        static LocalePopupData Popup(int code) =>
            new() { code32 = code, title = PartOf(code, 1), messages = [PartOf(code, 2)], buttons = [PartOf(code, 3)] };
    }

    [Theory, MemberData(nameof(Rows))]
    public void OpensWithItsTextsAndAnswersOnce(string row)
    {
        // Gives seven cells: opener, template, title, message, OK, Cancel and ending. A single
        // space parts them, so no cell may hold a space or be left empty; that is what the
        // underscore and the dash stand in for.
        string[] cells = row.Split(' ');
        // Takes the first public method of that name, so an overload can't be picked from the
        // table. A name that doesn't exist makes First throw, and the row fails.
        MethodInfo opener = typeof(ViewControl).GetMethods().First(method => method.Name == cells[0]);
        opener.Invoke(null, [.. opener.GetParameters().Select(Argument)]);
        // The popup is taken from the focus and not from what the opener returns, so openers with
        // different return types go through the same code.
        Popup popup = Popup.Focused!;
        Step(3);

        Assert.Equal("System/Popup_" + cells[1], popup.Object.Name);
        // Only active lines count, as a template may have more lines than the message fills. In
        // 121303001+7\nwhy the plus parts two lines, while \n is a break inside the second.
        string lines = string.Join('+', popup.messageText.Where(static line => line.Object.Active).Select(static line => line.Text));
        string[] shown = [popup.TitleString, lines, popup.BtnOkString, popup.BtnCancelString];
        // The range 2..6 leaves out cell 6, the ending. What is shown is rewritten the way the
        // table is written: nothing becomes a dash, a line break the two characters \n, and a
        // space an underscore.
        Assert.Equal(cells[2..6], shown.Select(static text => text.Length == 0 ? "-" : text.Replace("\n", "\\n").Replace(' ', '_')));

        // Closed twice on purpose: the second call must not answer again, or the count would be 2.
        popup.OnX();
        popup.OnX();
        Step(2);
        // Exactly one of the three endings may have happened. A popup that quits or restarts must
        // not answer as well, and a mixed or repeated ending falls through to a text such as "2
        // answers", which matches no row and shows the count in the failure.
        Assert.Equal(cells[6], (answers, AppEvents.IsQuitting, Restart.IsRestarting) switch
        {
            (1, false, false) => "answer",
            (0, true, false) => "quit",
            (0, false, true) => "restart",
            _ => $"{answers} answers",
        });
    }

    /// <summary>
    /// With the flag off, the table expects text 121703001 from this same opener. Here the flag is
    /// on during the call, and another message must take its place.
    /// </summary>
    [Fact]
    public void ADownloadFromTheGamesOwnServerThatStopsBlamesNoConnection()
    {
        ServiceSettings.IsOnThisComputer = true;
        Popup popup = ViewControl.OpenDownloadFailedPopup(null)!;
        // Put back before anything is asserted, since the flag is static and a failed assertion
        // would otherwise leave it on for the tests that follow.
        ServiceSettings.IsOnThisComputer = false;
        Step(3);
        Assert.Equal(LocaleControl.GetString(LocaleCodes.SERVER_SILENT_MSG), popup.messageText[0].Text);
    }

    /// <summary>
    /// Makes an argument from nothing but the type of the parameter: "why" for a string, 7 for an
    /// int, a counting callback for a delegate and null for the rest. Invoke turns a null for a
    /// value type into its default, so a bool arrives as false.
    /// </summary>
    object? Argument(ParameterInfo parameter)
    {
        Type type = parameter.ParameterType;
        if (type == typeof(string))
            return "why";
        if (!type.IsSubclassOf(typeof(Delegate)))
            return type == typeof(int) ? 7 : null;

        Action count = () => answers++;
        // Openers take callbacks of different delegate types, so a lambda of just the wanted type
        // is built at run time. It accepts the parameters of that type, ignores them and calls
        // count. Its body returns nothing, so a delegate type that returns a value would make
        // Expression.Lambda throw.
        return Expression.Lambda(
            type, Expression.Invoke(Expression.Constant(count)),
            type.GetMethod("Invoke")!.GetParameters().Select(static p => Expression.Parameter(p.ParameterType))).Compile();
    }

    /// <summary>
    /// The codes in the table have eight or nine digits. Asking for at least seven keeps out stock
    /// messages such as 2055 and the argument 7.
    /// </summary>
    [GeneratedRegex(@"\b\d{7,}\b")]
    private static partial Regex Number();

    /// <summary>
    /// Group 1 is the number without its ending, which the constructor parses.
    /// </summary>
    [GeneratedRegex(@"(\d+)\.title")]
    private static partial Regex Stock();
}

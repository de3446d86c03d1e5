/*
 * Offers a button for each server, two address fields and two check choices, and keeps what was
 * picked in properties for the opener to read. BindButtons connects the clicks, and OnBuild draws
 * the state for the server in the record. OnSelect stores the choice and calls Refresh, which
 * updates the marks, the OK button and checkInfo. The two check handlers change their own flag and
 * its place in checkInfo without a refresh.
 */
using Glimmerix.Ui;
using static Glimmerix.App.VersionControl;

namespace Glimmerix.App;

/// <summary>Lets the tester of a test build choose the server, or name one.</summary>
public sealed class ServerPopup : Popup<ServerPopup.Params>
{
    static readonly Color unchosen = new Color32(120, 120, 120);

    /// <summary>The button of a server, and what marks it as chosen.</summary>
    public sealed record Server(ButtonCache button, Image selectedBox);

    public new class Params : Popup.Params
    {
        public SERVER_TYPE server;
    }

    /// <summary>
    /// The two check flags are the source for checkInfo, which Refresh makes anew from them.
    /// </summary>
    bool isSelected, isCheckMusicRanking, isCheckMaintenance;

    /// <summary>By <see cref="SERVER_TYPE"/>; a layout can leave some out.</summary>
    public Server?[] servers = [];
    public InputBox? serverUrlText, rankingUrlText;
    public Button? btnMusicRanking, btnMaintenance;
    public SceneObject? musicRankingImageCheck, maintenanceImageCheck;

    /// <summary>The choice to play during maintenance, for servers that have it.</summary>
    public SceneObject? maintenanceGameobject;

    public SERVER_TYPE selectServer { get; private set; }
    public string serverUrl { get; private set; } = "";
    public string rankingUrl { get; private set; } = "";

    /// <summary>Whether to use the ranking address, and whether to play during maintenance.</summary>
    public bool[] checkInfo { get; private set; } = new bool[2];

    protected override void BindButtons()
    {
        base.BindButtons();
        // Servers without a button are passed over. Each handler captures its own button, since
        // the pattern variable is new in every round.
        foreach (Server? server in servers)
            if (server?.button is { button: { } button })
                button.Clicked += () => OnSelect(button.Object);

        if (btnMusicRanking != null)
            btnMusicRanking.Clicked += OnCheckMusicRanking;
        if (btnMaintenance != null)
            btnMaintenance.Clicked += OnCheckServerMaintenance;
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        Refresh(Shown.server);
    }

    /// <summary>
    /// A choice clears the maintenance check, which belongs to the server chosen before, but keeps
    /// the ranking check. An object that matches no server leaves selectServer as it was.
    /// </summary>
    public void OnSelect(SceneObject? go)
    {
        isSelected = true;
        isCheckMaintenance = false;
        Show(maintenanceImageCheck, false);
        int chosen = Array.FindIndex(servers, server => server?.button.gameObject == go);
        if (chosen >= 0)
            selectServer = (SERVER_TYPE)chosen;

        // Must follow the reset of isCheckMaintenance, because Refresh copies that flag into
        // checkInfo.
        Refresh(selectServer);
        serverUrl = serverUrlText.Live()?.Text ?? "";
        rankingUrl = rankingUrlText.Live()?.Text ?? "";
    }

    public void Refresh(SERVER_TYPE server)
    {
        // Before the first choice no server is marked, not even the one from the record, and OK
        // stays disabled.
        for (int i = 0; i < servers.Length; i++)
            if (servers[i] is { } shown)
                Mark(shown, isSelected && i == (int)server);

        BtnOkEnable = isSelected;
        BtnXVisible = false;
        // The or parts belong to the pattern, so isSelected applies to all three servers.
        Show(maintenanceGameobject, isSelected && server is SERVER_TYPE.Review or SERVER_TYPE.Standby or SERVER_TYPE.Real);
        checkInfo = [isCheckMusicRanking, isCheckMaintenance];
    }

    static void Mark(Server server, bool isChosen)
    {
        server.selectedBox.Object.Active = isChosen;
        if (server.button.label is { } label)
            label.Color = isChosen ? Color.White : unchosen;
    }

    public void OnCheckMusicRanking()
    {
        // Flag and array entry change together; otherwise checkInfo would be out of date until the
        // next Refresh.
        isCheckMusicRanking = checkInfo[0] = !isCheckMusicRanking;
        Show(musicRankingImageCheck, isCheckMusicRanking);
    }

    public void OnCheckServerMaintenance()
    {
        isCheckMaintenance = checkInfo[1] = !isCheckMaintenance;
        Show(maintenanceImageCheck, isCheckMaintenance);
    }

    /// <summary>
    /// Layouts may lack a part, so one that is null or destroyed is skipped.
    /// </summary>
    static void Show(SceneObject? part, bool visible)
    {
        if (part.IsAlive())
            part.Active = visible;
    }
}

/*
 * Drives two panels directly, without a screen around them. Made passes a panel's object through
 * Templates.Make and returns its component; the tests then press buttons or set data and look at
 * the events told and the parts switched on.
 */
using Glimmerix.Engine;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Stores;

namespace Glimmerix.Tests.App;

/// <summary>Panels that no screen uses yet.</summary>
public sealed class SpareViewTests : GameStage
{
    [Fact]
    public void ALeaguesPanelTellsWhatWasPressed()
    {
        LobbyLeagueView panel = Made(LobbyLeagueView.Make(520, 340, keepsFirst: true));
        List<LobbyLeagueView.EVENT> told = [];
        foreach (LobbyLeagueView.EVENT what in Enum.GetValues<LobbyLeagueView.EVENT>())
            panel.BindEvent(what, (_, _) => told.Add(what));

        panel.SetDataFirstRank(static () => new RankingItem.Params());
        // Calling Clicked directly fails with an exception if the panel has bound no handler to
        // the button.
        panel.firstLobbyLeagueCellView.button.Clicked!();
        panel.toggleArenaButton.Clicked!();

        Assert.Equal([LobbyLeagueView.EVENT.FirstItem, LobbyLeagueView.EVENT.ToggleArena], told);
        Assert.Equal((true, false), (panel.leagueClass.Object.Active, panel.leagueStarClass.Object.Active));
    }

    [Fact]
    public void ACardPackWithoutAPictureSaysSoAtOnce()
    {
        CardPackView pack = Made(CardPackView.Make(110, 110));
        Assert.False(pack.reflection.Active);
        pack.Refresh(CardPackView.TYPE.Premium, isReflection: true);
        Assert.True(pack.reflection.Active);

        // It starts as null because Assert.False also fails on null: the callback must have run
        // before UpdateImage returned.
        bool? isShown = null;
        pack.UpdateImage(path: null, shown => isShown = shown);
        Assert.False(isShown);
    }

    static T Made<T>(T view) where T : Component => Templates.Make(() => view.Object).Get<T>()!;
}

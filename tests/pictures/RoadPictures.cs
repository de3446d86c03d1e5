/*
 * Registers pictures of the title scene when the module loads, so no test has to call it. Each
 * entry gives Title a name and a last step. Title puts captions, version and emblems on the view
 * before that step, so the step has the final say over what shows.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;

namespace Glimmerix.Tests;

/// <summary>What a player sees from the first start to the lobby.</summary>
static class RoadPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Title("start", static view => view.ShowMain());
        Title("terms", static view => view.ShowTerms());
        Title("loading", static view =>
        {
            view.ShowLoading(TitleView.LOADING_TYPE.Download);
            view.tip.Setup(0, 5, ViewControl.GetLoadingTip);
            view.UpdateLoadingGauge(0.456f);
        });
        Title("tables", static view =>
        {
            view.ShowLoading(TitleView.LOADING_TYPE.LoadingAsset);
            view.UpdateLoadingGauge(0.3f);
        });
        Title("waiting", static view => view.ShowWaiting());
    }

    static void Title(string name, Action<TitleView> show) => PictureStage.Add("title-" + name, () =>
    {
        TitleView view = PictureStage.Show<TitleView>(SceneControl.SCENE_TYPE.Title);
        view.ShowCaptions();
        view.ShowVersion("1.0.0");
        // Range(1, 4) counts four numbers from 1, so Emblem is asked for 1, 2, 3 and 4 in that
        // order.
        view.ShowIntro([.. Enumerable.Range(1, 4).Select(PictureStage.Emblem)]);
        show(view);
    });
}

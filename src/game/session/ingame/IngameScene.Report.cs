/*
 * Sends one report per scene about a failed or abandoned play. OnGameOver calls it with 0 and
 * CheckChallengeResult with 1 when the player leaves, and a flag keeps a second call from sending
 * anything. The counts and the score come from the play view at that moment.
 */
using System.Text.Json;
using Glimmerix.App;
using Glimmerix.Net;
using static Glimmerix.Play.Note.JUDGEMENT;

namespace Glimmerix.Session;

/// <summary>Reports to the developers where a song was failed. The game doesn't wait for the reply.</summary>
public sealed partial class IngameScene
{
    /// <summary>
    /// The place of the failure is sent as a whole section: at 95 seconds it is 95 / 30 = 3.
    /// </summary>
    const int SecondsOfSection = 30, ReportTimeOut = 10;

    bool isFailDataToServer = true;

    /// <param name="surrender">1 when the player gave up, 0 after a game over.</param>
    public void FailDataToServer(int surrender)
    {
        // An empty address turns reporting off.
        if (!isFailDataToServer || ServiceSettings.ReportAddress.Length == 0)
            return;

        // Cleared before the request is made, so a request that fails isn't repeated.
        isFailDataToServer = false;
        mainView.Score.CalcIngameScore(out _, out int score, out _);
        byte[] report = JsonSerializer.SerializeToUtf8Bytes(new
        {
            owner = Client.userObjectID,
            name = ProjectInfo.ETCInfo.SHORT_PROJECT_NAME,
            musicID = GameControl.SelectedMusic?.Code ?? -1,
            difficult = (int)GameControl.SelectedDifficult,
            deadTime = (int)(mainView.Sequencer?.Sec ?? 0) / SecondsOfSection,
            combo = mainView.ComboCountMax,
            good = Counted(Good),
            miss = Counted(Miss),
            perfect = Counted(Perfect),
            sPerfect = Counted(SuperPerfect),
            score = score + AnniversaryBonusOf(score),
            surrender,
            env = VersionControl.SERVERTYPE_NAME[(int)VersionControl.Config.serverType],
        });
        var request = new OrvelExtension.RequestData(ServiceSettings.ReportAddress + "/add", report, static _ => { }, ReportTimeOut);
        CoroutineTaskManager.AddTask(OrvelExtension.OrvelWebRequestFromJson(request, OrvelExtension.HeaderType.Normal, isGet: false));
    }
}

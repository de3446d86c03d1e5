/*
 * Plays the player's side of a download that a feature needs: `Install` starts a `Feature`,
 * `Answer` waits for a popup of a given name and presses a button, and the feature's final word
 * lands in `answers`. The order of the `Answer` calls in a test is therefore the order in which
 * the popups have to appear. `there` is a picture that the server has, `gone` one that it lacks.
 * The last test goes round `Feature` and drives the large update of `AssetControl` itself.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Engine;
using Glimmerix.Storage;
using Glimmerix.Util;

namespace Glimmerix.Tests.Content;

/// <summary>What a feature needs, and what the player has to say about it.</summary>
public class InstallTests : ContentStage
{
    /// <summary>
    /// The smallest feature possible: it needs just the given files, and makes `Start` callable
    /// from the tests.
    /// </summary>
    sealed class Feature(params WWWFile.DownloadPath[] files) : InstallAssist
    {
        public new void Start(Action<bool> callback) => base.Start(callback);

        /// <summary>
        /// Looks at the disk on each call, so a file that has arrived is not asked for again.
        /// </summary>
        protected override IReadOnlyList<WWWFile.DownloadPath> FindMissing() =>
            [.. files.Where(static file => !WWWFile.DownloadPathExists(file))];

        protected override CancellableSignal Download(
            IReadOnlyList<WWWFile.DownloadPath> files, AssetControl.OnDownloadCallback callback) =>
            AssetControl.Download3DCardResources(files, callback);
    }

    readonly List<bool> answers = [];
    readonly WWWFile.DownloadPath there, gone = PathOf("media/none?v=1", "gone");

    public InstallTests()
    {
        // The update has to come first, since the list of downloads is read right after it.
        Update();
        there = AssetControl.DownloadPathList[0];
    }

    static WWWFile.DownloadPath PathOf(string address, string name) =>
        AssetPathControl.ToImagePath(LocalServer.Address + address, AssetPathControl.PATH_FOLDER_IMAGE_ICON, name);

    void Install(params WWWFile.DownloadPath[] files)
    {
        new Feature(files).Start(answers.Add);
        Step(2);
    }

    /// <summary>Waits for a popup, and answers it.</summary>
    void Answer(string name, bool isOk)
    {
        // Confirming also waits until the OK button is visible; closing needs no more than the
        // open popup.
        RunUntil(() => Popup.Focused is { IsOpened: true } popup && popup.Object.Name == name && (!isOk || popup.BtnOkVisible));
        if (isOk)
            Popup.Focused!.OnOk();
        else
            Popup.Focused!.OnX();
        Step(2);
    }

    [Fact]
    public void OnMobileDataThePlayerIsWarnedAndThenToldTheSize()
    {
        Device.Network = NetworkReach.Mobile;
        Install(there);
        Answer("System/Popup_Exception_2Btn", true);
        Answer("System/Popup_Notice_2Btn", true);
        Answer("System/Popup_Gauge", true);
        RunUntil(() => answers.Count > 0);
        Assert.True(WWWFile.DownloadPathExists(there));

        // Nothing is missing now, so the second `true` has to come without a popup.
        Install(there);
        Assert.Equal([true, true], answers);
        Assert.False(Popup.Focused is { IsOpened: true });
    }

    [Theory]
    [InlineData(NetworkReach.None, "System/Popup_Exception_2Btn")]
    [InlineData(NetworkReach.Mobile, "System/Popup_Exception_2Btn")]
    [InlineData(NetworkReach.Local, "System/Popup_Notice_2Btn")]
    public void WhoDeclinesGetsNoDownload(NetworkReach network, string question)
    {
        Device.Network = network;
        Install(there);
        Answer(question, false);
        Assert.Equal([false], answers);
        // Lets a download that was wrongly started run to its end, so that its file would be
        // found.
        RunToRest();
        Assert.False(WWWFile.DownloadPathExists(there));
    }

    [Fact]
    public void WhatBreaksOffCanBeTriedAgainUntilThePlayerHadEnough()
    {
        // With `gone` among the files each attempt fails. The first failure is answered with OK,
        // which leads back to the question; the second is closed, which ends in `false`.
        Install(there, gone);
        for (int attempt = 0; attempt < 2; attempt++)
        {
            Answer("System/Popup_Notice_2Btn", true);
            Answer("System/Popup_Gauge_Failed", attempt == 0);
        }

        RunToRest();
        Assert.Equal([false], answers);
        Assert.False(Popup.Focused is { IsOpened: true });
    }

    [Fact]
    public void WhatTheDeviceCannotKeepIsNotTriedAgain()
    {
        string folder = Path.GetDirectoryName(there.FilePath)!;
        AtomicFile.DeleteFolder(folder);
        // With a file in the folder's place nothing can be written below it, so the download fails
        // on the device and not on the network.
        AtomicFile.Write(folder, "A file stands where a folder should be."u8);
        Install(there);
        Answer("System/Popup_Notice_2Btn", true);
        Answer("System/Popup_Exception_1Btn", true);
        Assert.Equal([false], answers);
    }

    [Fact]
    public void ThePlayerIsAskedBeforeALargeUpdateAndCanComeBackToIt()
    {
        // 5,767,168 / 1,048,576 = 5.5, the number that both messages have to show.
        AssetControl.LastUpdate.DownloadedSize = 5_767_168;
        AssetControl.StartResourceDownload();
        RunUntil(() => Popup.Focused is { IsOpened: true });
        Step(2);
        Assert.Contains("5.5", Popup.Focused!.MessageString);
        Popup.Focused.OnX();
        Assert.Equal(AssetControl.STATE.RejectDownload, AssetControl.State);

        // Without the downloaded texts there are still the packaged ones.
        LocalePopupControl.Close();
        AssetControl.OnDownloadConfirm();
        Step(2);
        Assert.Contains("5.5", Popup.Focused!.MessageString);
        Assert.NotEqual("", Popup.Focused.TitleString);
        Popup.Focused.OnOk();
        Assert.Equal(AssetControl.STATE.Done, RunToTheEnd());
        Assert.True(WWWFile.DownloadPathExists(there));
    }
}

/*
 * Brings the manifest into update.Bundle, from which the tables and packs take their addresses.
 * DownLoadAssetContext asks the server and waits, frame by frame, until CheckAssetBundleCallback
 * sets isAnswered. The callback keeps a manifest it receives on disk and in the bundle, or reports
 * a failure by Fail. A successful answer without a manifest leaves the bundle null, and the
 * coroutine then calls ReadLocalCopy.
 */
using System.Collections;
using System.Text.Json;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>The content manifest: the server's when it has a newer one, else the one that the device has kept.</summary>
sealed partial class AssetDownloader
{
    bool isAnswered;

    public IEnumerator DownLoadAssetContext()
    {
        Platform.checkAssetBundle(CheckAssetBundleCallback, clientAssetBundleVersion: -1);
        while (!isAnswered)
            yield return null;

        if (!HasEnded && update.Bundle == null)
            ReadLocalCopy();
    }

    bool CheckAssetBundleCallback(Client.NetworkHandler handle, AssetContext? context)
    {
        LoadingIndicator.Complete();
        // Set before the first return, since the coroutine would otherwise wait forever after a
        // failure or an abort.
        isAnswered = true;
        if (HasEnded)
            return false;

        if (!handle.isSucceed)
        {
            Fail(ExceptionCode.NetworkError, "ASSET_CONTROL_EXCEPT:NETWORK");
            return false;
        }

        if (context == null)
            return true;

        string path = AssetControl.PATH_FILE_ASSETCONTEXT;
        try
        {
            // CreateDownloadList walks this dictionary without a null check, so a manifest that
            // lacks it has to be refused here.
            if (context.context == null)
                throw new JsonException("The manifest names nothing");

            // The file is written first, so that a manifest that couldn't be kept isn't put to use
            // either.
            FileControl.WriteAllText(path, context.ToString());
            update.Bundle = context;
            return true;
        }
        catch (JsonException e)
        {
            Fail(ExceptionCode.JsonParseError, e.Message);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Fail(ExceptionCode.FileException, $"{path}\n{context}\n{e.Message}");
        }

        return false;
    }

    void ReadLocalCopy()
    {
        try
        {
            AssetContext? manifest = WireJson.Parse<AssetContext>(FileControl.ReadAllText(AssetControl.PATH_FILE_ASSETCONTEXT));
            if (manifest?.context == null)
                throw new JsonException("The manifest names nothing");

            ShowDebugLog($"BUNDLE FROM FILE:{manifest}");

            // The content server's address may have changed since.
            if (!manifest.context.Remove("CdnAddress"))
                Log.Warning("CDN_ADDRESS_NOT_FOUND!");
            // The address was removed from the object in memory; the file isn't rewritten.
            update.Bundle = manifest;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            // With version 0, the server sends the whole manifest at the next attempt.
            Client.assetVersion = 0;
            Fail(ExceptionCode.JsonParseError, e.Message);
        }
    }
}

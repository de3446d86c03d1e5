/*
 * Requests a file in a coroutine and returns its result object at once. Value is filled in when
 * the request ends, so callers wait for the callback or look at Value again later.
 */
using System.Collections;
using System.Text;
using Glimmerix.App;

namespace Glimmerix.Storage;

/// <summary>Loads files and remote images for every feature.</summary>
public static class URLsControl
{
    [Unbuilt]
    public static WWWFile.Result LoadFrom_Location(
        WWWFile.TYPE type, WWWFile.Location[] locations, uint options, WWWFile.ORDER order, WWWFile.OnResultCallback? callback)
    {
        WWWFile.Result result = new();
        CoroutineTaskManager.AddTask(Load());
        return result;

        IEnumerator Load()
        {
            WebRequest request = WebRequest.Get(locations[0].url).Send();
            yield return request;
            // Value is set before the callback runs, so the callback can read it. Bytes above 127
            // become question marks in Ascii.
            result.Value = new WWWFile.Data { IsSucceed = request.IsSuccess, Ascii = Encoding.ASCII.GetString(request.Data) };
            callback?.Invoke(result);
        }
    }
}

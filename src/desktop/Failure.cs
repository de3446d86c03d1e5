using System.ComponentModel;
using Glimmerix.Engine;
using Glimmerix.Storage;

namespace Glimmerix.Desktop;

/// <summary>Tells the player why there is no game.</summary>
static class Failure
{
    /// <summary>Answers the program's exit code.</summary>
    public static int Tell(Exception problem)
    {
        // What a person can mend takes one line.
        if (problem is NoWindowException or IOException or Win32Exception)
            Log.Error(problem.Message);
        else
            Log.Exception(problem);

        int code = problem is NoWindowException ? LocaleCodes.WINDOW_CANNOT_OPEN : LocaleCodes.GAME_CANNOT_RUN;
        GameWindow.Tell("Glimmerix", $"{Say(code)}\n\n{problem.GetBaseException().Message.Trim()}\n\n{LogFile.Path}");
        return 1;
    }

    static string Say(int code)
    {
        try
        {
            LocaleControl.Open();
        }
        catch (Exception missing)
        {
            // Where there are no fonts, there still are texts.
            Log.Exception(missing);
        }

        return LocaleControl.GetString_DeviceLanguage(code);
    }
}

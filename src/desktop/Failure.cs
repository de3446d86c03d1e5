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

        string text = string.Join("\n\n", Say(problem is NoWindowException ? LocaleCodes.WINDOW_CANNOT_OPEN : LocaleCodes.GAME_CANNOT_RUN),
            problem.Message, LogFile.Path);
        GameWindow.Tell("Glimmerix", text.TrimStart());
        return 1;
    }

    static string Say(int code)
    {
        try
        {
            LocaleControl.Open();
            return LocaleControl.GetString_DeviceLanguage(code);
        }
        catch (Exception missing)
        {
            Log.Exception(missing);
            return "";
        }
    }
}

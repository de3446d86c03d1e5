using System.ComponentModel;
using Glimmerix.Engine;
using Glimmerix.Storage;

namespace Glimmerix.Desktop;

/// <summary>Tells the player why the game can't start or go on.</summary>
static class Failure
{
    /// <summary>Shows and logs the problem. Returns the program's exit code.</summary>
    public static int Tell(Exception problem)
    {
        // These are problems that the player can solve. Their message is enough, without a stack.
        if (problem is NoWindowException or HomeInUseException or IOException or Win32Exception)
            Log.Error(problem.Message);
        else
            Log.Exception(problem);

        int code = problem switch
        {
            NoWindowException => LocaleCodes.WINDOW_CANNOT_OPEN,
            HomeInUseException => LocaleCodes.GAME_HANGS,
            _ => LocaleCodes.GAME_CANNOT_RUN,
        };
        GameWindow.Tell("Glimmerix", $"{Say(code)}\n\n{problem.GetBaseException().Message.Trim()}\n\n{LogFile.Path}");
        return 1;
    }

    static string Say(int code)
    {
        try
        {
            LocaleControl.Open();
            Letters.LeaveUnreadable();
        }
        catch (Exception missing)
        {
            // Even if the fonts can't be loaded, the text itself can be shown.
            Log.Exception(missing);
        }

        return LocaleControl.GetString_DeviceLanguage(code);
    }
}

/// <summary>The program was started with arguments that it doesn't know.</summary>
sealed class UsageException(string message) : Exception(message);

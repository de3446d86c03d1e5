/*
 * Registers a picture of the lobby with an empty road, because roads begin there.
 */
using System.Runtime.CompilerServices;

namespace Glimmerix.Tests;

static class LobbyPictures
{
    [ModuleInitializer]
    internal static void Register() => Pictures.Add("lobby", static _ => { });
}

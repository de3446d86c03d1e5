/*
 * Returns an empty title for each mission and leaves the info untouched.
 */
using Glimmerix.Net;

namespace Glimmerix.Music;

public static class MusicContentsMissionControl
{
    [Unbuilt]
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info) => "";
}

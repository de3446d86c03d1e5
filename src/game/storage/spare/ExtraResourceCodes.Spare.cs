/*
 * Numbers for extra resources, declared as constants: the compiler copies them into the code that
 * uses them, so a changed value needs that code rebuilt.
 */
namespace Glimmerix.Storage;

public static partial class ExtraResourceCodes
{
    public const int VIDEO_EASY = 2;
    public const int VIDEO_NORMAL = 3;
    public const int VIDEO_HARD = 4;
    public const int VIDEO_STARLEAGUE_LOBBY = 5;
    public const int VIDEO_STARLEAGUE_MUSIC = 6;
    public const int VIDEO_MUSIC_BATTLE = 7;
    public const int EMBLEM_ICON = 101;
    public const int LIMITED_MARK = 901;
    public const int CUSTOMER_WEB_PAGE = 1101;
}

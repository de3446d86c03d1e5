/*
 * Names the audio engine's result codes and playback types as compile-time constants, with no
 * state or logic of its own; C# copies a const into the code that uses it, so after a change the
 * assemblies that use it must be rebuilt too.
 */
namespace Glimmerix.Native;

/// <summary>The numbers of the audio engine that nothing here needs yet.</summary>
public partial class MiniAudio
{
    /// <summary>
    /// This and MINA_STREAMING_WAIT are negative without being named errors, so a test for a result
    /// below zero catches them as well.
    /// </summary>
    public const int MINA_FINISHED = -2;
    public const int MINA_STREAMING_WAIT = -11;
    public const int MINA_ERR_INIT_FAILED_ALC_OPEN_DEVICE = -10005;
    public const int MINA_ERR_INIT_FAILED_ALC_CREATE_CONTEXT = -10006;
    public const int MINA_ERR_PLAY_BAD_BUFFER = -10204;
    public const int MINA_ERR_PLAY_TYPE_MISSMATCH = -10207;

    public const int MINA_ERR_STREAMING_NO_SUPPORTED_TELL_CALLBACK = -10302;
    public const int MINA_ERR_STREAMING_NO_SUPPORTED_SEEK_CALLBACK = -10303;
    public const int MINA_ERR_STREAMING_INVALID_CALLBACK = -10305;

    public const int MINA_ERR_IO_ALREADY_INIT = -10601;
    public const int MINA_ERR_IO_NO_INIT = -10602;
    public const int MINA_ERR_IO_TOO_MANY_BUFFERS = -10603;
    public const int MINA_ERR_IO_BUFFER_IS_NULL = -10604;
    public const int MINA_ERR_IO_BUFFER_ALREADY_DESTROYED = -10605;
    public const int MINA_ERR_IO_OS_FAILED_START = -10650;

    /// <summary>
    /// Has the same number as MINA_ERR_IO_OS_FAILED_START, so -10650 alone does not tell which of
    /// the two happened, and one switch cannot have a case for both.
    /// </summary>
    public const int MINA_ERR_ANDROID_FILE_JNI_IS_NULL = -10650;
    public const int MINA_ERR_ANDROID_FILE_JNI_IS_BAD = -10651;
    public const int MINA_ERR_ANDROID_FILE_CLASS_IS_NULL = -10652;
    public const int MINA_ERR_ANDROID_FILE_METHOD_IS_NULL = -10653;
    public const int MINA_ERR_ANDROID_FILE_AMOBJ_IS_NULL = -10654;
    public const int MINA_ERR_ANDROID_FILE_AM_IS_NULL = -10655;
    public const int MINA_ERR_ANDROID_FILE_FAILED_CONVERT_STR = -10656;
    public const int MINA_ERR_ANDROID_FILE_FAILED_GETLENGTH = -10657;
    public const int MINA_ERR_ANDROID_FILE_FAILED_READ = -10658;

    public const int MINA_TYPE_NONE = 0;
    public const int MINA_TYPE_PLAY = 1;
    public const int MINA_TYPE_STREAMING = 2;
}

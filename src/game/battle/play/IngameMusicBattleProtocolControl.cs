using Glimmerix.Play;

namespace Glimmerix.Battle;

/// <summary>Links a play to the battle's server.</summary>
[Unbuilt]
public sealed class IngameMusicBattleProtocolControl : Component
{
    public static IngameMusicBattleProtocolControl? Instance => null;

    public bool IsNotePlayEnd { get; set; }
    public bool IsFinish => IsNotePlayEnd;

    public void Init() { }
    public void OnSyncStart(float seconds) { }
    public bool OnShowSyncScreenEnd() => true;
    public void OnGameEnd() { }
    public void RefreshWinnerBG() { }
    public void OnPlayerShieldUse() { }

    public void SetNoteInfo(int id, int cardIndex, int score, float posX, float posY, float distance, Note.JUDGEMENT judge, int touchId, long timeMs) { }
}

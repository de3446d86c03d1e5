using Glimmerix.Play;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Battle;

/// <summary>The items of a battle, and the gauge that earns them.</summary>
[Unbuilt]
public sealed class IngameMusicBattleItemCycle : Component
{
    /// <summary>Where a battle shows the player's score.</summary>
    public UICache? TopScoreBase => null;

    public UINumber? TopScore => null;

    /// <summary>The levels of the opponent's items that act.</summary>
    public int ItemSpeedLevel { get; set; }

    public int ItemFadeLevel { get; set; }

    /// <summary>Gives a play what a battle adds to it: the protocol, the items and the shield's button.</summary>
    public static void AddTo(IngameView view) => view.musicBattleItemCycle = view.Object.Add<IngameMusicBattleItemCycle>();

    public void OnUseItem() { }
    public void DoItemUpgrade() { }
    public void SetJudgementNote(Note.JUDGEMENT judge) { }
}

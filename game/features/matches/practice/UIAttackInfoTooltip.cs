namespace Game.Features.Matches.Practice;

/// <summary>What the player's last blow was, and what it took.</summary>
public sealed class UIAttackInfoTooltip : SceneComponent
{
    const string Decision = "Scene_SkillPractice_LastDamageBox_DecisionGuide_";

    readonly InGameEars _ears = new();

    public UILabel attackResultValue = null!, totalDamageValue = null!;

    public void Enter()
    {
        sceneObject.active = false;
        _ears.On<eInGameEvent.OnAttackResult>(blow => SetAttackResult(blow.Result));
    }

    public void Exit() => _ears.Clear();

    public void SetAttackResult(AttackResult result)
    {
        if (!GameManager.IsPlayer(result.hitter) || result.isClinch)
            return;

        sceneObject.active = true;
        attackResultValue.SetTextWithId(result.type == AttackResultType.MegaPunch ? "Details_GameResult_MegaPunch"
            : Decision + (result.isBlock ? "Blocked" : result.isMiss ? "Missed" : result.isCounterHit ? "Counter" : result.isCritical ? "Critical" : "Normal"));

        // A dummy feels nothing.
        var damage = result.damageHP + result.damageDP;
        totalDamageValue.text = damage > 0 ? $"{damage:N0}" : "";
    }
}

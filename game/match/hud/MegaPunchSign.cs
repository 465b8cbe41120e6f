namespace Game.Match.Hud;

/// <summary>Warns of a boxer whose mega punch is ready.</summary>
public sealed class MegaPunchSign : SceneComponent
{
    public SceneObject ready = null!, denied = null!;

    public void Refresh(Character boxer)
    {
        sceneObject.active = boxer.HasMegaPunch;
        ready.active = boxer.CanUseMegaPunch;
        denied.active = boxer.CheckBuffActivated(SkillAbilityType.DEBUFF_DENY_MEGAPUNCH);
    }
}

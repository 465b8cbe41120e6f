namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>Gear is far enough to show what else is in it.</summary>
public sealed class OvercomingDefeatGuideTrigger_PotentialOpenPossible : OvercomingDefeatGuideTrigger
{
    public override bool Check() => GameSceneManager.IsOpen(nameof(GameSceneType.GearPotentialPowerMain))
        && GearPotentialPowerGroupTable.Instance.GearPotentialPowerGroupDataDictionary.Values.Any(GearPotentialPowerManager.instance.CheckOpeningPotentialOptionPossible);
}

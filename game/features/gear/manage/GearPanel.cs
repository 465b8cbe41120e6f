namespace Game.Features.Gear.Manage;

/// <summary>A screen about the gear of one boxer, who stands on it.</summary>
public abstract class GearPanel : UIPanelActivity
{
    public override void OnEnter()
    {
        base.OnEnter();
        GearBoxer.Look();
        Refresh();
    }

    public override void OnExit()
    {
        AccountDataManager.InitViewCharacter();
        base.OnExit();
    }
}

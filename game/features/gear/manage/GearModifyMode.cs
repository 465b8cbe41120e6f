namespace Game.Features.Gear.Manage;

/// <summary>Gear is rebuilt.</summary>
[Mode(GameType.GearModifyMode)]
public sealed class GearModifyMode : GearScreenMode
{
    public override void OnEnterMode()
    {
        base.OnEnterMode();
        GearObjectController.SendEvent("ModifyAni");
    }

    public override void OnLeaveMode()
    {
        GearObjectController.SendEvent("idle");
        base.OnLeaveMode();
    }
}

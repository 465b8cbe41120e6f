namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>He has a sponsor, and wears no badge.</summary>
public sealed class OvercomingDefeatGuideTrigger_SponsorSlotEmpty : OvercomingDefeatGuideTrigger
{
    public override bool Check() => Boxer is { PresetData.equip_vipid: 0 } && AccountDataManager.UserData is { } player && VipTable.Items.Keys.Any(sponsor => player.PlayerVip.GetLevel(sponsor) > 0);
}

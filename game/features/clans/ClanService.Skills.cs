namespace Game.Features.Clans;

public sealed partial class ClanService
{
    /// <summary>The answer brings the skill.</summary>
    public static void RequestPurchaseClanSkill(long clan_idx, int clan_skill_id, Action<QuorinsResult, ClanSkillItem?> result) =>
        Ask(ZRServiceAddress.url_requestPurchaseClanSkill, Body(("CLAN_IDX", clan_idx), ("CLAN_SKILL_ID", clan_skill_id)), "CLAN_SKILL_INFO", result);

    /// <param name="clan_ability_level">The level that the ability shall have.</param>
    public static void RequestUpgradeClanSkill(long clan_idx, int clan_skill_id, int clan_ability_id, int clan_ability_level, Action<QuorinsResult, ClanSkillItem?> result) =>
        Ask(ZRServiceAddress.url_requestUpgradeClanSkill, Body(("CLAN_IDX", clan_idx), ("CLAN_SKILL_ID", clan_skill_id), ("CLAN_ABILITY_ID", clan_ability_id),
            ("CLAN_ABILITY_LEVEL", clan_ability_level)), "CLAN_SKILL_INFO", result);

    public static void RequestOpenClanSkillSlot(int slot_idx, Action<QuorinsResult, ClanSkillSlotItem?> result) =>
        Ask(ZRServiceAddress.url_requestOpenClanSkillSlot, Body(("CLAN_SKILL_SLOT_IDX", slot_idx)), "CLAN_SKILL_SLOT_INFO", result);

    /// <param name="slot_skill_id">0 empties the place.</param>
    public static void RequestUpdateClanSkillSlot(int slot_idx, int slot_skill_id, Action<QuorinsResult, ClanSkillSlotItem?> result) =>
        Ask(ZRServiceAddress.url_requestUpdateClanSkillSlot, Body(("CLAN_SKILL_SLOT_IDX", slot_idx), ("CLAN_SKILL_ID", slot_skill_id)), "CLAN_SKILL_SLOT_INFO", result);
}

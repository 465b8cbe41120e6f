/*
 * Buys and upgrades clan skills, opens skill slots and puts skills into them. Each request goes
 * through the typed Ask, which reads a single object from the answer: a ClanSkillItem for buying
 * and upgrading, a ClanSkillSlotItem for the slots. The caller's own view of skills and slots is
 * not touched, so the callback has to put the returned item in place.
 */
namespace Game.Features.Clans;

/// <summary>What a clan teaches. Whoever asks tells of a refusal.</summary>
public sealed partial class ClanService
{
    public delegate void OnPurchaseClanSkillResult(QuorinsResult result, ClanSkillItem? clanSkillItem);

    /// <summary>
    /// Has the same parameters as OnPurchaseClanSkillResult, yet C# treats them as two types that
    /// don't convert into each other. Passing onX.Invoke instead of the delegate lets Ask accept
    /// either.
    /// </summary>
    public delegate void OnUpgradeClanSkillResult(QuorinsResult result, ClanSkillItem? clanSkillItem);

    public delegate void OnClanSkillSlotOpenResult(QuorinsResult result, ClanSkillSlotItem? clanSkillSlotInfo);

    public delegate void OnUpdateClanSkillSlotResult(QuorinsResult result, ClanSkillSlotItem? clanSkillSlotItem);

    /// <summary>What the clan pays comes with the answer, as for everything that is bought.</summary>
    public static void RequestPurchaseClanSkill(long clan_idx, int clan_skill_id, OnPurchaseClanSkillResult onPurchaseClanSkillResult) => Ask<ClanSkillItem>(
        ZRServiceAddress.url_requestPurchaseClanSkill, Body(("CLAN_IDX", clan_idx), ("CLAN_SKILL_ID", clan_skill_id)), "CLAN_SKILL_INFO", onPurchaseClanSkillResult.Invoke, quiet: true);

    /// <param name="clan_ability_level">The level that the ability shall have.</param>
    public static void RequestUpgradeClanSkill(long clan_idx, int clan_skill_id, int clan_ability_id, int clan_ability_level, OnUpgradeClanSkillResult onUpgradeClanSkillResult) =>
        Ask<ClanSkillItem>(ZRServiceAddress.url_requestUpgradeClanSkill, Body(("CLAN_IDX", clan_idx), ("CLAN_SKILL_ID", clan_skill_id), ("CLAN_ABILITY_ID", clan_ability_id),
            ("CLAN_ABILITY_LEVEL", clan_ability_level)), "CLAN_SKILL_INFO", onUpgradeClanSkillResult.Invoke, quiet: true);

    /// <summary>
    /// Sends no clan index, unlike buying and upgrading; the same holds for
    /// RequestUpdateClanSkillSlot. Slot numbers are passed on unchecked.
    /// </summary>
    public static void RequestOpenClanSkillSlot(int slot_idx, OnClanSkillSlotOpenResult onClanSkillSlotOpenResult) => Ask<ClanSkillSlotItem>(
        ZRServiceAddress.url_requestOpenClanSkillSlot, Body(("CLAN_SKILL_SLOT_IDX", slot_idx)), "CLAN_SKILL_SLOT_INFO", onClanSkillSlotOpenResult.Invoke, quiet: true);

    /// <param name="slot_skill_id">0 empties the place.</param>
    public static void RequestUpdateClanSkillSlot(int slot_idx, int slot_skill_id, OnUpdateClanSkillSlotResult onUpdateClanSkillSlotResult) => Ask<ClanSkillSlotItem>(
        ZRServiceAddress.url_requestUpdateClanSkillSlot, Body(("CLAN_SKILL_SLOT_IDX", slot_idx), ("CLAN_SKILL_ID", slot_skill_id)), "CLAN_SKILL_SLOT_INFO",
        onUpdateClanSkillSlotResult.Invoke, quiet: true);
}

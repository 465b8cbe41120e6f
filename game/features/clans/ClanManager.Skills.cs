namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    /// <summary>What all members know in a clan fight.</summary>
    public List<ClanSkillItem> clanSkillItemList { get; private set; } = [];

    /// <summary>Which of it is in use; none before the clan is loaded.</summary>
    public ClanSkillSlotItem? clanSkillSlotInfo { get; private set; }

    /// <summary>The clan buys and trains skills by those who lead it.</summary>
    public bool CanTeach => IsClanValid && myClanMemberInfo is { Position: >= (short)eClanMemberPosition.ViceMaster };

    public void RequestPurchaseClanSkill(int clan_skill_id, Action<QuorinsResult>? resultCallback)
    {
        if (CanTeach)
            ClanService.RequestPurchaseClanSkill(ClanIdx, clan_skill_id, (result, skill) => Take(result, skill, resultCallback));
    }

    public void RequestUpgradeClanSkill(int clan_skill_id, int ability_id, int ability_lv, Action<QuorinsResult>? resultCallback)
    {
        if (CanTeach)
            ClanService.RequestUpgradeClanSkill(ClanIdx, clan_skill_id, ability_id, ability_lv, (result, skill) => Take(result, skill, resultCallback));
    }

    public void RequestOpenClanSkillSlot(int slotIdx, Action<QuorinsResult>? resultCallback) => ClanService.RequestOpenClanSkillSlot(slotIdx, (result, slots) =>
    {
        clanSkillSlotInfo = slots ?? clanSkillSlotInfo;
        resultCallback?.Invoke(result);
    });

    public void RequestUpdateClanSkillSlot(int slot_idx, int slot_skill_id, Action<QuorinsResult>? resultCallback)
    {
        if (IsClanValid)
            ClanService.RequestUpdateClanSkillSlot(slot_idx, slot_skill_id, (result, slots) =>
            {
                clanSkillSlotInfo = slots ?? clanSkillSlotInfo;
                resultCallback?.Invoke(result);
            });
    }

    /// <summary>What an answer lacks stays.</summary>
    public void SetMyClanSkill(List<ClanSkillItem>? clanSkills, ClanSkillSlotItem? clanSkillInfo) =>
        (clanSkillItemList, clanSkillSlotInfo) = (clanSkills ?? clanSkillItemList, clanSkillInfo ?? clanSkillSlotInfo);

    public bool IsOwnClanSkillItem(int skill_id) => GetClanSkillItem(skill_id) != null;

    public ClanSkillItem? GetClanSkillItem(int skill_id) => clanSkillItemList.Find(skill => skill.Skill_ID == skill_id);

    public bool IsEquippedClanSkill(int skill_id) => clanSkillSlotInfo?.All.Contains(skill_id) ?? false;

    /// <summary>From 1; <see cref="SkillExtension.defaultSlotIndex"/> when the skill is not in use.</summary>
    public int GetEquippedClanSkillToSlotIdx(int skill_id) =>
        clanSkillSlotInfo?.GetClanSkillSlotList().IndexOf(skill_id) is >= 0 and var place ? place + 1 : SkillExtension.defaultSlotIndex;

    /// <summary>The first open place that is free, from 1; <see cref="SkillExtension.defaultSlotIndex"/> for none.</summary>
    public int GetEmptyClanSkillSlotIdx() => clanSkillSlotInfo is { } slots && Array.FindIndex(slots.All, 0, Math.Min(3, (int)slots.OpenSlotCount), id => id < 1) is >= 0 and var place
        ? place + 1
        : SkillExtension.defaultSlotIndex;

    void Take(QuorinsResult result, ClanSkillItem? skill, Action<QuorinsResult>? resultCallback)
    {
        if (skill != null)
            clanSkillItemList = [.. clanSkillItemList.Where(known => known.Skill_ID != skill.Skill_ID), skill];
        resultCallback?.Invoke(result);
    }
}

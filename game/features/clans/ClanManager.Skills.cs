namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    /// <summary>What all members know in a clan fight.</summary>
    public List<ClanSkillItem> clanSkillItemList { get; private set; } = [];

    /// <summary>Which of it is in use; none before the clan is loaded.</summary>
    public ClanSkillSlotItem? clanSkillSlotInfo { get; private set; }

    /// <summary>Places of which each can hold a skill.</summary>
    public int OpenSkillSlots => Math.Max(1, (int)(clanSkillSlotInfo?.OpenSlotCount ?? 1));

    /// <summary>S-coins for the next one.</summary>
    public int NextSkillSlotPrice => (int)ConstantTable.Instance[OpenSkillSlots == 1 ? ConstantsType.ClanOpenSkillSlot2BySpritGold : ConstantsType.ClanOpenSkillSlot3BySpritGold];

    /// <summary>The clan buys and trains skills by those who lead it.</summary>
    public bool CanTeach => IsClanValid && myClanMemberInfo is { Position: >= (short)eClanMemberPosition.ViceMaster };

    public void RequestPurchaseClanSkill(int clan_skill_id, ClanService.OnPurchaseClanSkillResult? resultCallback)
    {
        if (CanTeach)
            ClanService.RequestPurchaseClanSkill(ClanIdx, clan_skill_id, (result, clanSkillItem) =>
            {
                Take(clanSkillItem);
                resultCallback?.Invoke(result, clanSkillItem);
            });
    }

    public void RequestUpgradeClanSkill(int clan_skill_id, int ability_id, int ability_lv, ClanService.OnUpgradeClanSkillResult? resultCallback)
    {
        if (CanTeach)
            ClanService.RequestUpgradeClanSkill(ClanIdx, clan_skill_id, ability_id, ability_lv, (result, clanSkillItem) =>
            {
                Take(clanSkillItem);
                resultCallback?.Invoke(result, clanSkillItem);
            });
    }

    /// <summary>The places come with the answer.</summary>
    public static void RequestOpenClanSkillSlot(int slotIdx, ClanService.OnClanSkillSlotOpenResult resultCallback) => ClanService.RequestOpenClanSkillSlot(slotIdx, resultCallback);

    /// <inheritdoc cref="RequestOpenClanSkillSlot"/>
    public void RequestUpdateClanSkillSlot(int slot_idx, int slot_skill_id, ClanService.OnUpdateClanSkillSlotResult resultCallback)
    {
        if (IsClanValid)
            ClanService.RequestUpdateClanSkillSlot(slot_idx, slot_skill_id, resultCallback);
    }

    /// <summary>What an answer lacks stays.</summary>
    public void SetMyClanSkill(List<ClanSkillItem>? clanSkills, ClanSkillSlotItem? clanSkillInfo) =>
        (clanSkillItemList, clanSkillSlotInfo) = (clanSkills ?? clanSkillItemList, clanSkillInfo ?? clanSkillSlotInfo);

    public bool IsOwnClanSkillItem(int skill_id) => GetClanSkillItem(skill_id) != null;

    public ClanSkillItem? GetClanSkillItem(int skill_id) => clanSkillItemList.Find(skill => skill.Skill_ID == skill_id);

    public bool IsEquippedClanSkill(int skill_id) => clanSkillSlotInfo?.All.Contains(skill_id) ?? false;

    /// <param name="isDefenseClanSkill">In the defence of duels.</param>
    /// <returns>From 1; <see cref="SkillExtension.defaultSlotIndex"/> when the skill is not in use.</returns>
    public int GetEquippedClanSkillToSlotIdx(int skill_id, bool isDefenseClanSkill) =>
        PlacesOf(isDefenseClanSkill).IndexOf(skill_id) is >= 0 and var place ? place + 1 : SkillExtension.defaultSlotIndex;

    /// <summary>The first open place that is free, from 1; <see cref="SkillExtension.defaultSlotIndex"/> for none.</summary>
    /// <inheritdoc cref="GetEquippedClanSkillToSlotIdx"/>
    public int GetEmptyClanSkillSlotIdx(bool isDefenseClanSkill) =>
        PlacesOf(isDefenseClanSkill).FindIndex(id => id < 1) is >= 0 and var place ? place + 1 : SkillExtension.defaultSlotIndex;

    /// <param name="slot_idx">From 1.</param>
    /// <returns>What is in use there in the defence of duels; <see cref="SkillExtension.defaultSlotIndex"/> for nothing.</returns>
    public int GetDefenseClanSkill(int slot_idx) => clanWarDefenceInfo?.ClanSkills.ElementAtOrDefault(slot_idx - 1) is > 0 and var skill ? skill : SkillExtension.defaultSlotIndex;

    /// <summary>Both have as many places as the clan has opened.</summary>
    List<int> PlacesOf(bool isDefenseClanSkill) => clanSkillSlotInfo is not { } slots ? []
        : !isDefenseClanSkill ? slots.GetClanSkillSlotList() : [.. (clanWarDefenceInfo?.ClanSkills ?? []).Take(Math.Max(1, (int)slots.OpenSlotCount))];

    void Take(ClanSkillItem? clanSkillItem)
    {
        if (clanSkillItem != null)
            clanSkillItemList = [.. clanSkillItemList.Where(known => known.Skill_ID != clanSkillItem.Skill_ID), clanSkillItem];
    }
}

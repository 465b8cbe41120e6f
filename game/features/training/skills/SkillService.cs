namespace Game.Features.Training.Skills;

/// <summary>Requests about the skills of boxers. A refusal changes nothing; its callback gets the failure.</summary>
public sealed class SkillService : ServiceBase
{
    public delegate void OnSkillAction(QuorinsResult result, SkillItem? skill, bool isMaxPurchase);

    public delegate void OnSlotChange(QuorinsResult result, SkillSlotItem? slot);

    /// <param name="increases">Levels to add to each of the three abilities.</param>
    /// <param name="isSlow">For fewer points, but he knows them later.</param>
    public static void RequestUpgradeAbility(int charID, SkillItemData skill, byte[] increases, OnSkillAction? resultAction, bool isSlow = false)
    {
        var body = Body(("CHARACTER_ID", charID), ("SKILL_ID", skill.Skill_ID));
        for (var i = 0; i < increases.Length; i++)
            (body[$"ABILITY_ID_{i + 1}"], body[$"ABILITY_{i + 1}_INCREASE_VALUE"]) = (skill.Abilities[i], (int)increases[i]);
        Ask(isSlow ? ZRServiceAddress.url_requestStartUpgradeAbility : ZRServiceAddress.url_requestUpdateSkillAbility, body,
            (result, answer) => resultAction?.Invoke(result, TakeSkill(charID, answer), false));
    }

    /// <summary>He no longer learns it, and has the points back.</summary>
    public static void CancelUpgrade(int charId, int skill, OnSkillAction resultAction) => AskOfLearned(ZRServiceAddress.url_requestCancelUpgradeAbility, charId, skill, resultAction);

    /// <summary>He knows what he was learning.</summary>
    /// <param name="isPaid">Diamonds make it end now.</param>
    public static void CompleteUpgrade(int charId, int skill, bool isPaid, OnSkillAction resultAction) =>
        AskOfLearned(isPaid ? ZRServiceAddress.url_requestUpgradeImmediately : ZRServiceAddress.url_requestCompleteUpgradeAbility, charId, skill, resultAction);

    public static void PurchaseSlot(byte slotIdx, Action<QuorinsResult>? resultAction) =>
        Ask<List<SkillSlotItem>>(ZRServiceAddress.url_requestPurchaseSlot, Body(("SLOT_IDX", (int)slotIdx)), "SKILL_SLOTS", (result, slots) =>
        {
            foreach (var slot in slots ?? [])
                AccountDataManager.UserData?.GetCharacterData(slot.Character_id)?.SetEquippedSkillSlot(slot);
            resultAction?.Invoke(result);
        });

    public static void EquipSkill(int charId, int skill_id, int slot_idx, OnSlotChange? resultAction) => ChangeSlot(
        ZRServiceAddress.url_requestEquipSkill, charId, Body(("CHARACTER_ID", charId), ("SKILL_ID", skill_id), ("SLOT_IDX", slot_idx)), resultAction);

    public static void UnEquipSkill(int charId, int slot_idx, OnSlotChange? resultAction) =>
        ChangeSlot(ZRServiceAddress.url_requestUnEquipSkill, charId, Body(("CHARACTER_ID", charId), ("SLOT_IDX", slot_idx)), resultAction);

    /// <summary>A new skill goes into a slot by itself when one is free.</summary>
    public static void PurchaseSkill(int charId, int skill_id, OnSkillAction? resultAction, bool isMaxPurchase = false)
    {
        var body = Body(("CHARACTER_ID", charId), ("SKILL_ID", skill_id), ("IS_MAX_PURCHASE", isMaxPurchase));
        Ask(ZRServiceAddress.url_requestPurchaseSkill, body, (result, answer) =>
        {
            var skill = TakeSkill(charId, answer);
            AccountDataManager.UserData?.GetCharacterData(charId)?.SetEquippedSkillSlot(answer.ToObject<SkillSlotItem>("SKILL_SLOT"));
            resultAction?.Invoke(result, skill, isMaxPurchase);
        });
    }

    /// <summary>Gives back all points that went into a boxer's skills.</summary>
    public static void RequestResetSkillPoint(int charId, Action<QuorinsResult>? onResult) =>
        Ask(ZRServiceAddress.url_requestResetSkill, Body(("CHARACTER_ID", charId)), (result, answer) =>
        {
            if (answer.ToObject<List<SkillItem>>("SKILL_PURCHASED_DATA") is { } owned && answer.ToObject<List<SkillSlotItem>>("SKILL_SLOT_DATA") is { } places)
                AccountDataManager.UserData?.InitCharactersSkills(
                    AbstractPlayerDataBuilder.ConvertSkillListToDict(owned), AbstractPlayerDataBuilder.ConvertSkillSlotListToDict(places));
            onResult?.Invoke(result);
        });

    static void AskOfLearned(string path, int charId, int skill, OnSkillAction resultAction) =>
        Ask(path, Body(("CHARACTER_ID", charId), ("SKILL_ID", skill)), (result, answer) =>
        {
            var taken = TakeSkill(charId, answer);
            // Nothing waits any more.
            NotificationManager.instance.RefreshNotificationIconsAll();
            resultAction(result, taken, false);
        });

    static void ChangeSlot(string path, int charId, JsonData body, OnSlotChange? resultAction) =>
        Ask<SkillSlotItem>(path, body, "SLOT_DATA", (result, slot) =>
        {
            AccountDataManager.UserData?.GetCharacterData(charId)?.SetEquippedSkillSlot(slot);
            resultAction?.Invoke(result, slot);
        });

    static SkillItem? TakeSkill(int charId, JsonData? answer)
    {
        var skill = answer.ToObject<SkillItem>("SKILL_DATA");
        if (skill == null || AccountDataManager.UserData?.GetCharacterData(charId) is not { } boxer)
            return skill;

        // It may open others, which are marked until the player has looked at them.
        var closed = SkillUtility.GetChildSkill(skill).FindAll(child => !boxer.IsUnlockSkill(child.Skill_ID));
        boxer.AddOwnedSkill(skill);
        foreach (var child in closed)
            if (boxer.IsUnlockSkill(child.Skill_ID))
                NotificationManager.Skill.SetUnlock(child.Skill_ID, child.Unlock_LV > 1, charId);
        return skill;
    }
}

namespace Game.Features.Training.Skills;

/// <summary>Requests about the skills of boxers. A refusal changes nothing; its callback gets the failure.</summary>
public sealed class SkillService : ServiceBase
{
    public delegate void OnSkillAction(QuorinsResult result, SkillItem? skill, bool isMaxPurchase);

    public delegate void OnSlotChange(QuorinsResult result, SkillSlotItem? slot);

    /// <param name="increases">Levels to add to each of the three abilities.</param>
    public static void RequestUpgradeAbility(int charID, SkillItemData skill, byte[] increases, OnSkillAction? resultAction)
    {
        var body = Body(charID);
        body["SKILL_ID"] = skill.Skill_ID;
        for (var i = 0; i < increases.Length; i++)
            (body[$"ABILITY_ID_{i + 1}"], body[$"ABILITY_{i + 1}_INCREASE_VALUE"]) = (skill.Abilities[i], (int)increases[i]);
        Send(ZRServiceAddress.url_requestUpdateSkillAbility, body, (result, answer) => resultAction?.Invoke(result, TakeSkill(charID, answer), false));
    }

    public static void PurchaseSlot(byte slotIdx, Action<QuorinsResult>? resultAction)
    {
        var body = GetInputJsonData();
        body["SLOT_IDX"] = (int)slotIdx;
        Send(ZRServiceAddress.url_requestPurchaseSlot, body, (result, answer) =>
        {
            foreach (var slot in answer.ToObject<List<SkillSlotItem>>("SKILL_SLOTS") ?? [])
                AccountDataManager.UserData?.GetCharacterData(slot.Character_id)?.SetEquippedSkillSlot(slot);
            resultAction?.Invoke(result);
        });
    }

    public static void EquipSkill(int charId, int skill_id, int slot_idx, OnSlotChange? resultAction)
    {
        var body = Body(charId);
        (body["SKILL_ID"], body["SLOT_IDX"]) = (skill_id, slot_idx);
        ChangeSlot(ZRServiceAddress.url_requestEquipSkill, charId, body, resultAction);
    }

    public static void UnEquipSkill(int charId, int slot_idx, OnSlotChange? resultAction)
    {
        var body = Body(charId);
        body["SLOT_IDX"] = slot_idx;
        ChangeSlot(ZRServiceAddress.url_requestUnEquipSkill, charId, body, resultAction);
    }

    /// <summary>A new skill goes into a slot by itself when one is free.</summary>
    public static void PurchaseSkill(int charId, int skill_id, OnSkillAction? resultAction, bool isMaxPurchase = false)
    {
        var body = Body(charId);
        (body["SKILL_ID"], body["IS_MAX_PURCHASE"]) = (skill_id, isMaxPurchase);
        Send(ZRServiceAddress.url_requestPurchaseSkill, body, (result, answer) =>
        {
            var skill = TakeSkill(charId, answer);
            AccountDataManager.UserData?.GetCharacterData(charId)?.SetEquippedSkillSlot(answer.ToObject<SkillSlotItem>("SKILL_SLOT"));
            resultAction?.Invoke(result, skill, isMaxPurchase);
        });
    }

    /// <summary>Gives back all points that went into a boxer's skills.</summary>
    public static void RequestResetSkillPoint(int charId, Action<QuorinsResult>? onResult) =>
        Send(ZRServiceAddress.url_requestResetSkill, Body(charId), (result, answer) =>
        {
            TakeAll(answer, "SKILL_PURCHASED_DATA", "SKILL_SLOT_DATA");
            onResult?.Invoke(result);
        });

    public static void RequestSkillDatas(Action<QuorinsResult>? onResult) =>
        Send(ZRServiceAddress.url_requestSkillData, GetInputJsonData(), (result, answer) =>
        {
            TakeAll(answer, "SKILL_DATA", "SKILL_SLOTS");
            onResult?.Invoke(result);
        });

    static void ChangeSlot(string path, int charId, JsonData body, OnSlotChange? resultAction) => Send(path, body, (result, answer) =>
    {
        var slot = answer.ToObject<SkillSlotItem>("SLOT_DATA");
        AccountDataManager.UserData?.GetCharacterData(charId)?.SetEquippedSkillSlot(slot);
        resultAction?.Invoke(result, slot);
    });

    static SkillItem? TakeSkill(int charId, JsonData? answer)
    {
        var skill = answer.ToObject<SkillItem>("SKILL_DATA");
        if (skill != null)
            AccountDataManager.UserData?.GetCharacterData(charId)?.AddOwnedSkill(skill);
        return skill;
    }

    static void TakeAll(JsonData? answer, string skills, string slots)
    {
        if (answer.ToObject<List<SkillItem>>(skills) is { } owned && answer.ToObject<List<SkillSlotItem>>(slots) is { } places)
            AccountDataManager.UserData?.InitCharactersSkills(
                AbstractPlayerDataBuilder.ConvertSkillListToDict(owned), AbstractPlayerDataBuilder.ConvertSkillSlotListToDict(places));
    }

    static JsonData Body(int charId)
    {
        var body = GetInputJsonData();
        body["CHARACTER_ID"] = charId;
        return body;
    }

    /// <summary>The answer of a refused request is none.</summary>
    static void Send(string path, JsonData body, Action<QuorinsResult, JsonData?> onEnd) => QuorinsKitController.Instance.SendPacket(path, body, (result, _, answer) =>
    {
        if (result.isSuccess)
            AccountDataManager.instance.ResetData(answer);
        onEnd(result, result.isSuccess ? answer : null);
    });
}

namespace Game.UI.Framework.Popups;

public enum CommonImagePopupType
{
    OK = 0,
    CANCEL = 1,
    OK_CANCEL = 2,
    YES_NO = 3,
}

/// <summary>What a popup sells.</summary>
public enum PurchasePopupType
{
    Invalid = 0,
    SkillSlot = 1,
    SkillPreset = 2,
    GoodsSlot = 3,
}

/// <summary>What a help popup is about.</summary>
public enum HelpPopupType
{
    GloveShop = 0, SkillShop, TrainingShop, GloveDictionary, Opponent, OpponentArcade, SkillPreset, Clan, ClanJoin, ClanBenefits,
    ClanAttendRewardHelp = 10, GearOptionChange, ClanRemainAttackCount, EventLeague, EventDifficultySelect, ClanSkill, ClanExhibition,
}

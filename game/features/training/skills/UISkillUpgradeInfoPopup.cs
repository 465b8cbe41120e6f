namespace Game.Features.Training.Skills;

/// <summary>Before the player ends what a boxer learns in his own time: at once for diamonds, or without a result.</summary>
public sealed class UISkillUpgradeInfoPopup : UIPopupActivity
{
    public const string UPGRADE_COMPLETE_NOW = "UPGRADE_COMPLETE_NOW", UPGRADE_UPGRADE_STOP = "UPGRADE_UPGRADE_STOP";

    const string NAME = "SkillUpgradeInfoPopup";

    static readonly IntentKey<SkillItem> SKILL_ITEM = new();
    static readonly IntentKey<string> TYPE = new();

    SkillItem skill_Item = new();

    public UILabel _title = null!, _descCondition = null!, _descQuestion = null!, _confirm = null!;
    public UIRemainTime _remainTime = null!;

    /// <summary>Stopping costs nothing.</summary>
    public UIPriceItem _price = null!;

    /// <summary>What ends the wait now.</summary>
    public static int PriceOf(SkillItem learned) => CommonLogicFunc.GetSkillImmediatlyPrice(CommonUtil.GetRemainTime(learned.ComingAt).TotalSeconds);

    public static void Show(SkillItem learned, string type, OnClickAction onOK) => UIPopupUtil.ShowPopup(NAME, new() { { SKILL_ITEM, learned }, { TYPE, type }, { ON_OK, onOK } });

    public override void OnCreate(Intent it)
    {
        if (it.Get(SKILL_ITEM) is not { data: { } skillItemData } learned)
        {
            OnCancel();
            return;
        }

        SetOnOK(it);
        skill_Item = learned;
        var isPaid = it.Get(TYPE) != UPGRADE_UPGRADE_STOP;
        _title.SetTextWithId(isPaid ? "Popup_SkillUpgradeCompleteNow_Title" : "Popup_SkillUpgradeStopGuide_Title");
        _descCondition.SetTextWithId(isPaid ? "Popup_SkillUpgradeCompleteNow_Desc_CostGuide" : "Popup_SkillUpgradeStopGuide_Desc", StringTable.Instance.GetItem(skillItemData.Name));
        _descQuestion.SetTextWithId(isPaid ? "Popup_SkillUpgradeCompleteNow_Desc_DecisionGuide" : "Popup_SkillUpgradeStopGuide_Desc_DecisionGuide");
        _confirm.SetTextWithId(isPaid ? "Scene_Skill_Training_Btn_Immediate" : "Popup_SkillUpgradeStopGuide_Title");
        _price.sceneObject.active = isPaid;
        RefreshPrice();
        _remainTime.Set(learned.ComingAt);
    }

    protected override void Created()
    {
        base.Created();
        _remainTime.Updated += RefreshPrice;
        _remainTime.Finished += OnCancel;
    }

    void RefreshPrice() => _price.SetPrice(RewardTypes.REWARD_CASH, PriceOf(skill_Item));
}

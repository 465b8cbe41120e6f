namespace Game.Features.Lobby;

/// <summary>The player has reached a new level. Above a hundred the hundreds stand beside the number.</summary>
public sealed class UILevelUpPopup : UIPopupActivity
{
    public static readonly IntentKey<int> LEVEL = new();

    public UILabelHelper levelLabel = null!, descLevel = null!;

    /// <summary>Holds the hundreds.</summary>
    public UILabel mark = null!;

    public override void OnCreate(Intent it)
    {
        var level = it.Get(LEVEL);
        var hundreds = (level - 1) / 100;
        mark.sceneObject.active = hundreds > 0;
        mark.text = $"{hundreds}";
        levelLabel.DoRefresh([level - hundreds * 100]);
        descLevel.Text = hundreds > 0
            ? StringTable.Instance.Format("Event_CharacterLvUp_RewardGuide_SkillPoint", (int)ConstantTable.Instance[ConstantsType.LevelRewardSkillPoint]) ?? ""
            : StringTable.Instance.GetItem("Event_CharacterLvUp_RewardGuide_TotalStat");
        SetOnOK(it);
    }

    public override void OnCancel() => OnOK();

    public override void OnClose()
    {
    }
}

namespace Game.Features.Matches.Story;

/// <summary>Before a fight of a side story: how strong both are, what earns stars, and who must box.</summary>
public sealed class UISubStoryModeBattlePreparationPanel : MatchPreview
{
    public UILabel _stageInfo = null!, _ruleDesc = null!;
    public OpponentCompare _compareStat = null!;
    public UISubStoryModeMissionDetailView _missionDetailPreview = null!;

    public void OnClickSpecialRuleInfoButton() => UIPopupUtil.ShowPopup(UISubStoryModeRuleGuidePopup.NAME);

    public override void Init()
    {
        base.Init();
        if (SubStoryModeManager.instance.CurrentStage is not { } stage)
            return;

        _stageInfo.SetTextWithId(stage.Title);
        _ruleDesc.text = stage.RuleType switch
        {
            eRuleType.FixedAll => StringTable.Instance.GetItem("Scene_SubStoryWaitMode_RuleDesc_FixedAll"),
            eRuleType.FixedCharacter => StringTable.Instance.Format("Scene_SubStoryWaitMode_RuleDesc_FixedCharacter", StringTable.Instance.GetItem($"Common_FACE_Name_{stage.RuleValue}")) ?? "",
            _ => "",
        };
        _compareStat.Init();
        _missionDetailPreview.SetMissionInformation(stage);
    }
}

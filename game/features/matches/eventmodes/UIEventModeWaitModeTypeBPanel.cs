namespace Game.Features.Matches.Eventmodes;

/// <summary>Before the next stage of a ladder: its number, whom it lets in, its task, and who is quicker.</summary>
public sealed class UIEventModeWaitModeTypeBPanel : MatchPreview
{
    const string Title = "Popup_EventModeTypeB_NotAllowToFight_Title", Desc = "Popup_EventModeTypeB_NotAllowToFight_Desc";

    public UILabel stageNumber = null!, stageName = null!, rule = null!, task = null!, _fightCondition = null!;
    public SceneObject _fightConditionObject = null!;

    /// <summary>Gear that the stage does not let in.</summary>
    public UILabel _unusable = null!;
    public UIEventModeSimpleCompareStat _compareStat = null!;
    public UICommonRewardIcon_ScrollListItem _reward = null!;

    /// <summary>A stage that was won can be fought again, but its gift comes once.</summary>
    public SceneObject _taken = null!;

    static GameCustomTable Custom => GameCustomTable.Instance;

    public override void Init()
    {
        base.Init();
        if (EventModeManager.instance is not { SELECTED_VIEWMODEL: { } mode, SELECTED_STAGEGROUP: { } stage })
            return;

        stageNumber.SetTextWithId("EventMode_Step", stage.Index, mode.CurEventModeNode.StageGroupList.Count);
        stageName.SetTextWithId(stage.NameKey);
        rule.text = StringTable.Instance.GetItem(stage.RuleKey);
        task.text = mode.TaskOf(stage)?.Description ?? "";
        var gift = mode.GiftsOf(stage).FirstOrDefault();
        _reward.SetPackage(gift?.PackageID ?? 0);
        _taken.active = gift is { IsRewarded: true };
        _fightConditionObject.active = stage.FightConditionType != eFightConditionType.None;
        if (_fightConditionObject.active)
            CheckEquppingInvalidGear(stage);
        _compareStat.Set(GameManager.player, GameManager.enemy, stage.MY_PLAYER_DATA?.Name ?? "", stage.OPPONENT_PLAYER_DATA?.Name ?? "");
    }

    /// <summary>The stage asks for something that the player does not bring: it says so, and where he can change it.</summary>
    /// <param name="fightWithout">He leaves the gear behind and goes on.</param>
    public static void OnShowNotAllowToFightPopup(EventModeStageGroup stage, Action fightWithout)
    {
        var (kind, value) = ($"{stage.FightConditionType}", stage.FightConditionValue);
        var title = StringTable.Instance.GetItem(Title);
        var text = StringTable.Instance.Format(Desc, StringTable.Instance.GetItem(Custom.GetEventModeTypeBPopupStringKey(kind, value))) ?? "";
        var change = StringTable.Instance.GetItem(Custom.GetEventModeTypeBPopupButtonStringKey(kind));
        if (stage.FightConditionType == eFightConditionType.TargetCharacterID)
            UIPopupUtil.ShowCommonPopup(title, text, eCommonPopupType.OK_CANCEL, () => GameManager.Goto(GameSceneType.CharacterSelect), textYes: change);
        else
            UIPopupUtil.ShowOneTwoPopup(title, text, () => fightWithout(), () => GameManager.Goto(GameSceneType.GearEnterMode),
                StringTable.Instance.GetItem("EventMode_Condition_Without"), change);
    }

    void CheckEquppingInvalidGear(EventModeStageGroup stage)
    {
        _fightCondition.SetTextWithId(Custom.GetEventModeTypeBKey($"{stage.FightConditionType}", stage.FightConditionValue));
        _unusable.text = string.Join(", ", stage.UnusableGear.Select(gear => StringTable.Instance.GetItem(gear.GearItemData?.nameID ?? "")));
    }
}

namespace Game.Features.Guides.Decisions;

/// <summary>Somebody of the gym asks what the player wants to do next. Each answer leads to another place.</summary>
public sealed class UIDecisionMakingPopup : UIPopupActivity
{
    public const string NAME = "DecisionMakingPopup";

    public static readonly IntentKey<int> CurrentDecisionMakingID = new();

    const int MostAnswers = 6;

    readonly List<(DecisionMenuData menu, eMenuButtonColor color)> _answers = [];

    /// <summary>Whoever asks stands in there.</summary>
    public SimpleRenderTexture illustTextureObject = null!;
    public UILabel actorName = null!, actorMessage = null!;
    public UIRecyclingScrollView scrollView = null!;
    public SceneObject closeButtonObject = null!;

    /// <summary>The answer that the player gave; missions ask for it while the popup is still there.</summary>
    [Runtime] public int clickedMenuID { get; private set; }

    public bool IsClickedMenuID(int menuId) => clickedMenuID == menuId;

    public override void OnCreate(Intent it)
    {
        if (DecisionMakingTable.Instance.GetDecisionMakingData(it.Get(CurrentDecisionMakingID)) is not { } question
            || question.Set_DecisionMenu_ID_List.Count != question.DecisionMenuButtonColor.Count)
            return;

        ShowActor(question);
        actorName.SetTextWithId(question.Actor_Name_String);
        actorMessage.SetTextWithId(question.Actor_Message_String);
        closeButtonObject.active = question.CloseButtonActive;

        foreach (var (id, color) in question.Set_DecisionMenu_ID_List.Zip(question.DecisionMenuButtonColor))
        {
            // What helps most stands first; more than these few nobody reads.
            if (_answers.Count < MostAnswers && DecisionMakingTable.Instance.GetDecisionMenuData(id) is { } menu && IsOffered(menu))
                _answers.Add((menu, color));
        }
        scrollView.Initialization(_answers.Count, OnScrolling);
    }

    public override void OnClose() => _answers.Clear();

    /// <summary>An opponent of the arcade, or one of the people around the gym.</summary>
    void ShowActor(DecisionMakingData question)
    {
        if (question.GuideActor_Type == DecisionMakingData.eGuideActorType.ActorNpc)
            illustTextureObject.Attach(StorytellingTable.Instance.GetPrefabName(question.GuideActor_Type_Value) ?? "");
        else if (Npc.instance.GetNpcData(question.GuideActor_Type_Value) is { } opponent)
            illustTextureObject.Attach(opponent, question.GuideActor_Animation);
        if (question.GuideActor_Animation.Length > 0)
            illustTextureObject.PlayAnimationHelper(question.GuideActor_Animation);
    }

    static bool IsOffered(DecisionMenuData menu) => menu.MenuActiveType switch
    {
        eMenuActiveType.MatchScheduleExsist => RivalLeagueManager.Instance.IsContentsShortCutAvailable,
        eMenuActiveType.AND_TargetAchvCompleted => menu.MenuActiveTypeParamValue_List.All(AchievementManager.instance.IsFinished),
        eMenuActiveType.Advised => DefeatOvercomeGuideTable.Instance.TriggerDatas.Exists(
            row => menu.MenuActiveTypeParamValue_List.Contains(row.TriggerID) && OvercomingDefeatGuideTrigger.GetTriggerData(row.TriggerType, row.Parameters).Check()),
        eMenuActiveType.BoxReady => TimeBoxService.IsAnyReady,
        _ => true,
    };

    void OnScrolling(UIRecyclingListItem item, int index)
    {
        if (index >= 0 && index < _answers.Count && item.GetComponent<UIDecisionMakingListItem>() is { } row)
            row.SetMenuItem(_answers[index].menu, _answers[index].color, OnClickMenu);
    }

    /// <summary>Whoever listens to the button can still look at the popup.</summary>
    void OnClickMenu(DecisionMenuData menu)
    {
        clickedMenuID = menu.DecisionMenuID;
        OutGameEventBusManager.Instance.FireEvent(new eOutGameEvent.Click_Button(eOutGameEventButtonType.Decision_Menu, menu.DecisionMenuID));
        OnCancel();
        if (menu.MenuUseResultType == DecisionMenuData.eMenuUseResultType.Set_DestinationID)
            DestinationTractionDataManager.instance.DoGuide(menu.MenuUseResultTypeParamValue);
        else
            GuideProcessManager.Instance.PlayGuideProcess(menu.MenuUseResultTypeParamValue);
    }
}

namespace Game.Features.Matches.Eventleague;

/// <summary>The ladder of the week: its difficulties, the opponents of one of them, and the one who is next.</summary>
public sealed class UIEventDifficultySelectPanel : UIPanelActivity
{
    public UILabel title = null!, opponentName = null!, opponentInfo = null!, stage = null!;
    public UIRemainTime _reaminingTimeLabel = null!;
    public UIEventDifficultySelectItem[] items = [];
    public UIEventNpcItem[] npcs = [];
    public UIArcadeRewardContainer prize = null!;
    public UISprite portrait = null!;
    public SceneObject beaten = null!;
    public UICustomButton play = null!;

    static EventLeagueManager League => EventLeagueManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        if (League.selectedEventLeagueInfo == null)
            League.RequestEventLeagueInfo(RefreshIfOpen);
        else if (League.CheckSelectedEventLeague(RefreshIfOpen))
            Refresh();
    }

    public override void OnExit()
    {
        League.OnFinishedAllSequences();
        base.OnExit();
    }

    public override void Refresh()
    {
        title.SetTextWithId("Scene_EventDifficultySelectPanel_Title", [League.eventLeagueName]);
        _reaminingTimeLabel.Set(League.selectedEventLeagueInfo?.EventEndDate ?? default);
        var difficulties = League.selectedEventLeagueInfo?.DifficultyInfo.Values.ToArray() ?? [];
        for (var i = 0; i < items.Length; i++)
            items[i].Init(this, difficulties.ElementAtOrDefault(i));
        for (var i = 0; i < npcs.Length; i++)
            npcs[i].Init(this, League.selectedDiffcultyNpcs.ElementAtOrDefault(i));

        var step = League.selectedDiffcultyNpcs.Find(npc => npc.EventNpcID == League.selectedNpcId);
        play.sceneObject.active = step != null;
        if (step is not { EventNpcData: { } row } || Npc.instance.GetNpcData(step.EventNpcID) is not { } npc)
            return;

        portrait.SetPortrait(npc);
        opponentName.text = npc.Name;
        stage.SetTextWithId("Scene_EventDifficultySelectPanel_Stage", [step.EventNpcOrderNo, League.selectedDiffcultyNpcs.Count, row.Level]);
        opponentInfo.SetTextWithId(row.StoryId);
        beaten.active = League.IsClearNpc(step.EventNpcID);
        prize.sceneObject.active = !beaten.active;
        prize.Set(MatchRewardTable.Instance.GetAcquireReward(EventLeaguePrizes.BoxOf(step))?.Select(gift => gift.ToRewardItem()));
        play.isEnabled = League.isUnlockNpc(step.EventNpcID);
        play.SetDisableToastStringID("FeedbackToast_BeatTheOneBelow");
    }

    public void Choose(byte difficulty)
    {
        League.SelectDifficulty(difficulty);
        Refresh();
    }

    public void ChooseNpc(int npc)
    {
        League.SelectNpcId(npc);
        Refresh();
    }

    public void OnHelpClick() => UIPopupUtil.ShowHelpPopup(HelpPopupType.EventDifficultySelect);

    public void OnChallengeButtonClick()
    {
        if (League.CheckSelectedEventLeague(RefreshIfOpen))
            GameManager.ChangeGameMode(GameType.EventWaitMode);
    }

    void RefreshIfOpen()
    {
        if (!isGone && sceneObject.isShown)
            Refresh();
    }
}

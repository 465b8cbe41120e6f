namespace Game.Features.Leagues.Eventleague;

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

/// <summary>A difficulty, and how far the player is in it.</summary>
public sealed class UIEventDifficultySelectItem : SceneComponent
{
    UIEventDifficultySelectPanel? _panel;
    byte _difficulty;

    public UILabel _difficultyName = null!, done = null!;
    public UISprite _difficultyIcon = null!;
    public SceneObject chosen = null!;

    internal void Init(UIEventDifficultySelectPanel panel, EventLeagueDifficultyInfo? difficulty)
    {
        sceneObject.active = difficulty != null;
        if (difficulty == null)
            return;

        (_panel, _difficulty) = (panel, difficulty.EventDifficulty);
        _difficultyName.SetTextWithId(difficulty.DifficultyName);
        _difficultyIcon.SetSprite(difficulty.EventImageUrl);
        done.text = $"{EventLeagueManager.instance.EventProgress.Count(beaten => beaten.EventDifficulty == _difficulty)}/{difficulty.EventLeagueNpc.Count}";
        chosen.active = EventLeagueManager.instance._selectedDiffculty == difficulty;
    }

    public void OnClick() => _panel?.Choose(_difficulty);
}

/// <summary>A step of the ladder.</summary>
public sealed class UIEventNpcItem : SceneComponent
{
    UIEventDifficultySelectPanel? _panel;
    int _npc;

    public UILabel order = null!, nameLabel = null!, level = null!;
    public UISprite portrait = null!;
    public SceneObject chosen = null!, beaten = null!, locked = null!;

    /// <summary>Just beaten, and just opened by that.</summary>
    public SceneObject cleared = null!, opened = null!;

    internal void Init(UIEventDifficultySelectPanel panel, EventLeagueNpc? step)
    {
        sceneObject.active = step != null;
        if (step == null || Npc.instance.GetNpcData(step.EventNpcID) is not { } npc)
            return;

        (_panel, _npc) = (panel, step.EventNpcID);
        var league = EventLeagueManager.instance;
        order.text = $"{step.EventNpcOrderNo}";
        nameLabel.text = npc.Name;
        level.SetTextWithId("Scene_OpponentSearchPanel_Level", [npc.Level]);
        portrait.SetPortrait(npc);
        (chosen.active, beaten.active, locked.active) = (league.selectedNpcId == _npc, league.IsClearNpc(_npc), !league.isUnlockNpc(_npc));
        (cleared.active, opened.active) = (league.seqFirstClearNpcId == _npc, league.seqUnlockNpcId == _npc);
    }

    public void OnClick() => _panel?.ChooseNpc(_npc);
}

using Game.Features.Matches.Bosses.Result;
using Game.Match.Waiting;

namespace Game.Features.Bosses.Screens;

/// <summary>The boss whom the whole clan fights: what is left of him, who took most, and the player's own fights.</summary>
public sealed class UIClanBossBattleMainPanel : UIPanelActivity
{
    public UILabel _bossName = null!, _bossSubName = null!, _bossHPPersent = null!, _remainTryNumber = null!, _myScore = null!, _state = null!;
    public ProgressBar _bossHPSlider = null!;
    public UIRemainTime _bossRemainTime = null!, _bossReappearTime = null!;
    public UIBossMate[] _mates = [];
    public UIBossPhase[] _phases = [];
    public UISimpleRankingItem[] _clanRankingItemList = [];
    public SceneObject _blankRanking = null!, _found = null!, _notFound = null!;
    public PushButton _readyButton = null!, _sweepButton = null!;

    static BossBattleManager bosses => BossBattleManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        NotificationManager.ClanBossBattle.ResetKey();
        _bossRemainTime.Finished += RequestPanelInfo;
        Refresh();
        RequestPanelInfo();
    }

    public override void OnExit()
    {
        _bossRemainTime.Finished -= RequestPanelInfo;
        base.OnExit();
    }

    /// <summary>Also the line-up, which is the same before all bosses.</summary>
    public void RequestPanelInfo() => BossBattleService.RequsetClanBossInfo(result =>
    {
        if (!result.isSuccess || isGone)
            return;

        Refresh();
        if (bosses.ClanBossMember?.bossbreak_rewardid > 0)
            BossBattleService.RequsetClanBossBreakReward((package, percent) => UIPopupUtil.ShowPopup(UIClanBossBattleEndRewardPopup.POPUP_NAME, new()
            {
                { UIClanBossBattleEndRewardPopup.PACKAGE_ID, package }, { UIClanBossBattleEndRewardPopup.BREAK_PERCENT, percent },
            }));
        if (!bosses.HasTeam)
            bosses.Load(Refresh);
    });

    public void OnClickNextButton()
    {
        if (UIBossBattleMainPanel.CheckTeam())
            (GameManager.curGameMode as MatchWaitMode)?.OnFight();
    }

    public void OnClickSweepButton() => UIPopupUtil.ShowPopup(CommonSweepPopup.POPUP_NAME, new()
    {
        { CommonSweepPopup.CLANBOSS_INFO, bosses.CurrentClanBossInfo }, { CommonSweepPopup.CLANBOSS_MEMBER_INFO, bosses.ClanBossMember }, { UIPopupActivity.ON_OK, RequestPanelInfo },
    });

    public void OnClickRewardInfo() => UIPopupUtil.ShowPopup(UIClanBossBattleRewardPopup.NAME);

    public void OnClickBossInfo() => UIPopupUtil.ShowPopup(UIBossBattleBossInfoPopup.NAME);

    public override void Refresh()
    {
        if (isGone || bosses.CurrentBossAIPlayerData?.Row is not { } row || bosses.CurrentStageGroupData is not { } stage)
            return;

        _bossName.SetTextWithId(row.Name);
        _bossSubName.SetTextWithId(row.SecondName);
        GameManager.enemy.OrNull()?.Idle(row.MainPanelAnimName);
        UIBossPhase.ShowAll(_phases, stage);
        for (var place = 0; place < _mates.Length; place++)
            _mates[place].Set(place, bosses.EntryUserCharacterDictionary.GetValueOrDefault(place), chosen => UIBossBattleMainPanel.ChooseMate(chosen, Refresh));
        ShowBoss(bosses.CurrentClanBossInfo, bosses.ClanBossMember ?? new());
        ShowRanking();
    }

    void ShowBoss(ClanBossInfo? boss, ClanMemberInfoEx member)
    {
        var isAlive = bosses.IsClanBossAlive;
        (_found.active, _notFound.active) = (boss != null, boss == null);
        _readyButton.isEnabled = isAlive && member.boss_playcount > 0;
        _sweepButton.isEnabled = isAlive && member.boss_playcount > 0 && member.last_boss_score > 0;
        if (boss == null)
            return;

        ClanBossHealth.Show(boss, _bossHPSlider, _bossHPPersent);
        (_bossRemainTime.sceneObject.active, _bossReappearTime.sceneObject.active) = (isAlive, !isAlive);
        _state.SetTextWithId(isAlive ? "Scene_ClanBossBattleMain_Leaves" : boss.IsBreak ? "Scene_ClanBossBattleMain_Beaten" : "Scene_ClanBossBattleMain_Gone");
        if (isAlive)
            _bossRemainTime.Set(boss.BossEndTime);
        else
            _bossReappearTime.Set(boss.BossAppearWaitTime);
        _remainTryNumber.SetTextWithId("Scene_BossBattle_Left", member.boss_playcount, BossBattleManager.ClanBossTries);
        _myScore.SetTextWithId("Scene_ClanBossBattleMain_MyScore", member.boss_totalscore);
    }

    void ShowRanking()
    {
        _blankRanking.active = bosses.ClanBossRanking.Count == 0;
        for (var i = 0; i < _clanRankingItemList.Length; i++)
        {
            _clanRankingItemList[i].sceneObject.active = i < bosses.ClanBossRanking.Count;
            if (i < bosses.ClanBossRanking.Count)
                _clanRankingItemList[i].Set(bosses.ClanBossRanking[i]);
        }
    }
}

/// <summary>Somebody of the clan, and what he took of its boss.</summary>
public sealed class UISimpleRankingItem : SceneComponent
{
    public UILabel _rank = null!, _name = null!, _score = null!;
    public UIProfileIcon _profile = null!;

    public void Set(ClanBossRankDesc who)
    {
        _rank.text = who.Rank.ToString(CultureInfo.InvariantCulture);
        _name.text = who.MemberName;
        _score.text = $"{who.ClanBossTotalScore:N0}";
        _profile.Set(who.ProfileImgUrl, -1, who.ProfileFrameId);
    }
}

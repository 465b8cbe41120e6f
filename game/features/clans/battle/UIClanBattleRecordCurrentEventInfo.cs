namespace Game.Features.Clans.Battle;

/// <summary>All attacks, the newest first; below them the bell that began the battle.</summary>
public sealed class UIClanBattleRecordCurrentEventInfo : SceneComponent
{
    /// <summary>Stands for the bell.</summary>
    static readonly ClanMatchReplayInfo _emptyClanMatchReplayInfo = new();

    public UIRecyclingScrollView _scrollView = null!;

    public void ShowReplayEventsList(List<ClanMatchReplayInfo> list)
    {
        if (isGone)
            return;
        List<ClanMatchReplayInfo> attacks = [.. list.OrderByDescending(attack => attack.match_date), _emptyClanMatchReplayInfo];
        _scrollView.Initialization(attacks.Count, (entry, index) =>
        {
            if (index < attacks.Count)
                entry.GetComponent<UIClanBattleCurrentEventListItem>()?.SetEventListItem(attacks[index], attacks[index] == _emptyClanMatchReplayInfo);
        });
    }
}

/// <summary>An attack, as the player's clan sees it.</summary>
public sealed class UIClanBattleCurrentEventListItem : SceneComponent
{
    const string NumberAndName = "Popup_ClanBattleRecord_Stats_NumberAndUserNickName";

    ClanMatchReplayInfo? _fight;

    public UILabelGradient mine = null!, theirs = null!;
    public UILabelHelper time = null!, ago = null!;
    public UIProfileIcon myIcon = null!, enemyIcon = null!;
    public UISprite myFlag = null!, enemyFlag = null!;
    public SceneObject attackWon = null!, attackLost = null!, defenceHeld = null!, defenceLost = null!;
    public UIReplayButton replay = null!;

    /// <summary>What an attack shows, and what the bell does.</summary>
    public SceneObject contents = null!, battleStarted = null!;

    public void SetEventListItem(ClanMatchReplayInfo fight, bool isStart)
    {
        (_fight, contents.active, battleStarted.active) = (fight, !isStart, isStart);
        if (isStart)
            return;

        mine.text = StringTable.Instance.Format(NumberAndName, fight.match_number, fight.name) ?? "";
        theirs.text = StringTable.Instance.Format(NumberAndName, fight.enemy_match_number, fight.enemy_name) ?? "";
        myIcon.Set(fight.profile_imgurl, fight.member_idx, fight.FRAME_ID);
        enemyIcon.Set(fight.enemy_profile_imgurl, fight.enemy_member_idx, fight.ENEMY_FRAME_ID);
        myFlag.SetFlagImage(fight.nation_id);
        enemyFlag.SetFlagImage(fight.enemy_nation_id);
        mine.ApplyNickNameStyle(fight.NICK_ID);
        theirs.ApplyNickNameStyle(fight.ENEMY_NICK_ID);
        var (round, seconds) = MatchRules.Of(MatchType.CLANBATTLE).RoundOf(fight.match_play_time);
        time.DoRefresh([round, seconds]);
        ago.DoRefresh([(CommonUtil.UTCNow - fight.match_date).InTwoUnits()]);
        (attackWon.active, attackLost.active, defenceHeld.active, defenceLost.active) =
            (fight.is_attack && fight.win, fight.is_attack && !fight.win, !fight.is_attack && fight.win, !fight.is_attack && !fight.win);
        replay.Show(fight.replay_url, fight.match_date, OnReplayButtonClick);
    }

    /// <summary>The way back leads to this list, unless the record could not be shown and nobody left it.</summary>
    void OnReplayButtonClick()
    {
        ClanManager.instance.IS_REPLAY_ON = true;
        NewReplayManager.instance.LoadReplay(_fight!.replay_url, static (result, _) => ClanManager.instance.IS_REPLAY_ON &= result.isSuccess);
    }
}

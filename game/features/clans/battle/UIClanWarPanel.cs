namespace Game.Features.Clans.Battle;

/// <summary>A duel with a clan that the own one has picked: both stand in a row, and a gap in it makes its neighbours worth more.</summary>
public sealed class UIClanWarPanel : UIPanelActivity
{
    ClanWarStageInfo? _target;

    /// <summary>Whose record was opened last: whoever has watched an attack comes back to it.</summary>
    ClanWarStageInfo? _recorded;

    public UIClanBattlePlayClanInfo own = null!, other = null!;
    public UIRecyclingScrollView ownRow = null!, otherRow = null!;
    public UILabelHelper state = null!, about = null!, attacks = null!;

    /// <summary>The last thing that happened.</summary>
    public UILabelHelper news = null!;
    public UIRemainTime left = null!;
    public UICustomButton Action = null!;

    /// <summary>For whoever leads the clan: not to fight this one, or to fight the next one.</summary>
    public SceneObject callOff = null!, again = null!;

    static ClanManager Clans => ClanManager.instance;

    /// <summary>The way to the duel that runs, or to how the last one ended.</summary>
    public static void Open() => Clans.GetClanWarInfo(static () =>
    {
        if (Clans.IsClanMatch)
            Enter();
        else if (Clans.LeadsClan)
            AskAnybody();
        else
            "Clan_Duel_None".ShowToast();
    });

    /// <summary>Whoever leads the clan may ask another one for a duel.</summary>
    public static void Challenge(string clan) =>
        UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem("Clan_Duel_Ask_Title"), StringTable.Instance.Format("Clan_Duel_Ask_Desc", clan) ?? "", eCommonPopupType.YES_NO,
            () => Clans.RequestMatchingClanByName(clan, Enter), textYes: StringTable.Instance.GetItem("Clan_Duel_Ask_Button"));

    static void AskAnybody() =>
        UIPopupUtil.ShowCommonPopupByStringID("Clan_Duel_Any_Title", "Clan_Duel_Any_Desc", eCommonPopupType.YES_NO, static () => Clans.RequestMatchingClan(Enter), textYesID: "Clan_Filter_Search");

    /// <summary>Whoever still looks at the last duel stays, and sees this one instead.</summary>
    static void Enter()
    {
        UIPopupManager.instance.CloseAllPopup();
        if (GameManager.curSceneName == $"{GameSceneType.ClanMainMode}")
            UIPanelManager.instance.RefreshCurPanel();
        else
            GameManager.Goto(GameSceneType.ClanMainMode);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        left.Finished += Look;
        if (Clans.AcquiredWinPoint > 0)
            "Scene_ClanBattleResult_Points".ShowToast(Toast.eBgColorType.Blue, Clans.AcquiredWinPoint);
        Clans.AcquiredWinPoint = 0;
        Refresh();
        Look();
    }

    public override void OnExit()
    {
        left.Finished -= Look;
        left.Reset();
        base.OnExit();
    }

    public override IBackup Backup() => new BackupData(_recorded, _target);

    public override void Restore(IBackup? backup)
    {
        if (backup is BackupData { target: { } target })
        {
            _target = target;
            Refresh();
        }
        if (Clans.IS_REPLAY_ON && backup is BackupData { recorded: { } stage })
            UIClanWarRecordPopup.Show(stage);
        Clans.IS_REPLAY_ON = false;
    }

    public void OnClickAttack()
    {
        if (_target != null)
            ClanFightMode.Open(_target);
    }

    public void OnClickCallOff() => Clans.CancelMatching(static () => GameManager.ForceBack(GameSceneType.ClanBattleInfoMode, GameSceneType.ClanHub));

    public void OnClickAgain() => AskAnybody();

    public void OnClickLeague() => Clans.OpenLeague();

    public void OnClickDefence() => UIPopupUtil.ShowPopup(UIClanDefencePopup.NAME);

    public override void Refresh()
    {
        if (Clans.clanWarInfo is not { } duel)
            return;

        var (isFirst, now, attacksLeft) = (Clans.isMyClan(duel.ClanIdx1), Clans.GetClanWarState(), Clans.WarAttacksLeft);
        var (first, second) = ((duel.ClanIdx1, duel.ClanName1, duel.SymbolMarkId1), (duel.ClanIdx2, duel.ClanName2, duel.SymbolMarkId2));
        var points = ShowSide(own, isFirst ? first : second, Clans.OwnWarStages);
        var against = ShowSide(other, isFirst ? second : first, Clans.WarStages);

        // With each answer of the server the same people stand in a new row.
        _target = now == ClanState.End ? null : Clans.WarStages.Find(stage => stage.MemberIdx == _target?.MemberIdx && stage.AttackMemberIdx == 0);
        if (now != ClanState.End && _target == null)
            _target = Clans.WarStages.Where(stage => stage.AttackMemberIdx == 0)
                .OrderBy(stage => Clans.IsAlreadyAttackTarget(stage.MemberIdx)).ThenByDescending(stage => Gaps(Clans.WarStages, stage)).FirstOrDefault();
        Fill(ownRow, Clans.OwnWarStages, LookAfter);
        Fill(otherRow, Clans.WarStages, Pick);

        state.SetTextWithId(now == ClanState.End ? points > against ? "Clan_Battle_Won" : points < against ? "Clan_Battle_Lost" : "Clan_Battle_Drawn" : $"Clan_Duel_{now}_Title");
        if (now == ClanState.Ready && isFirst)
            about.SetTextWithId("Clan_Duel_Ready_Desc", [duel.ClanName2, duel.ClanDivision2, duel.ClanDivisionRank2]);
        else if (now == ClanState.Ready)
            about.SetTextWithId("Clan_Duel_Asked_Desc", [duel.ClanName1, duel.ClanDivision1, duel.ClanDivisionRank1]);
        else
            about.SetTextWithId(now == ClanState.End ? "Clan_Duel_End_Desc" : _target == null ? "Clan_Duel_First"
                : Clans.OwnWarStages.TrueForAll(stage => stage.AttackMemberIdx != 0) ? "Clan_Duel_Beaten" : "Clan_Duel_Target", [_target?.MemberName]);
        var last = Clans.clanWarBattleLogList.LastOrDefault();
        news.sceneObject.active = last != null;
        news.SetTextWithId(last is { IsWin: true } ? "Clan_Duel_News_Won" : "Clan_Duel_News_Held", [last?.AttackerMemberName, last?.TargetMemberName, last?.Score]);
        left.sceneObject.active = now != ClanState.End;
        left.Set(now == ClanState.Ready ? duel.StartDate : duel.EndDate);
        attacks.sceneObject.active = now == ClanState.Start;
        var isWatching = Clans.GetMyClanWarStageInfo() == null;
        attacks.SetTextWithId(isWatching ? ClanManager.Watching : "Clan_Battle_AttacksLeft", [attacksLeft]);
        (callOff.active, again.active) = (now == ClanState.Ready && Clans.LeadsClan, now == ClanState.End && Clans.LeadsClan);
        Action.sceneObject.active = now != ClanState.End && !callOff.active;
        Action.isEnabled = now == ClanState.Start && attacksLeft > 0 && _target != null;
        Action.SetDisableToastStringID(isWatching ? ClanManager.Watching : now == ClanState.Ready ? ClanManager.NotYet : attacksLeft < 1 ? ClanManager.NoAttackLeft : "Clan_Duel_Start_Desc");
    }

    /// <summary>How many beside him are out.</summary>
    static int Gaps(List<ClanWarStageInfo> row, ClanWarStageInfo stage) => row.Count(other => Math.Abs(other.OrderNo - stage.OrderNo) == 1 && other.AttackMemberIdx != 0);

    /// <returns>Its points.</returns>
    static int ShowSide(UIClanBattlePlayClanInfo side, (long Number, string Name, string Mark) clan, List<ClanWarStageInfo> row)
    {
        var (points, most) = (row.Sum(stage => stage.Score), GameCustomTable.Instance.GetClanWarMaxAttackCount());
        side.SetValue(clan.Number, clan.Name, ClanManager.ClanMarkPath + clan.Mark, points, row.Sum(stage => Math.Max(0, most - stage.AttackCount)), row.Count * most);
        return points;
    }

    /// <summary>Once more tells how he has stood so far; so does whoever is out already.</summary>
    void Pick(ClanWarStageInfo stage)
    {
        if (stage.AttackMemberIdx != 0 || stage == _target && stage.DefenceCount > 0 || Clans.GetClanWarState() == ClanState.End)
            ShowRecord(stage);
        else
            _target = stage;
        Refresh();
    }

    /// <summary>The player sees to his own defence, and whoever leads the clan to that of the others, too. Of all others he reads how they stood.</summary>
    void LookAfter(ClanWarStageInfo stage)
    {
        if (stage.AttackMemberIdx == 0 && Clans.isMe(stage.MemberIdx))
            UIPopupUtil.ShowPopup(UIClanDefencePopup.NAME);
        else if (Clans.LeadsClan && Clans.IsDefending(stage))
            UIPopupUtil.ShowPopup(UIClanDefenceHelpPopup.NAME, new() { { UIClanDefenceHelpPopup.STAGE, stage } });
        else
            ShowRecord(stage);
    }

    void ShowRecord(ClanWarStageInfo stage)
    {
        _recorded = stage;
        UIClanWarRecordPopup.Show(stage);
    }

    void Fill(UIRecyclingScrollView list, List<ClanWarStageInfo> row, Action<ClanWarStageInfo> onClick) => list.Initialization(row.Count, (entry, index) =>
    {
        if (index < row.Count)
            entry.GetComponent<UIClanWarStage>()?.Set(row, index, row[index] == _target, onClick);
    });

    void Look() => Clans.GetClanWarInfo(() =>
    {
        if (!isGone && sceneObject.isShown)
            Refresh();
    });

    sealed record BackupData(ClanWarStageInfo? recorded, ClanWarStageInfo? target) : IBackup;
}

/// <summary>Somebody in the row of his clan.</summary>
public sealed class UIClanWarStage : SceneComponent
{
    ClanWarStageInfo? _stage;
    Action<ClanWarStageInfo>? _onClick;

    public UILabel number = null!, who = null!;
    public UILabelHelper level = null!;
    public UIProfileIcon face = null!;
    public SceneObject own = null!, chosen = null!, beaten = null!;

    /// <summary>What a gap above and one below add.</summary>
    public UIChainBattlePoint above = null!, below = null!;

    public void Set(List<ClanWarStageInfo> row, int index, bool isChosen, Action<ClanWarStageInfo> onClick)
    {
        var stage = row[index];
        (_stage, _onClick) = (stage, onClick);
        (number.text, who.text) = ($"{stage.OrderNo}", stage.MemberName);
        level.DoRefresh([stage.AllStatLevel]);
        face.Set(stage.ThumbnailUrl, stage.MemberIdx, 0);
        (own.active, chosen.active, beaten.active) = (ClanManager.instance.isMe(stage.MemberIdx), isChosen, stage.AttackMemberIdx != 0);
        above.sceneObject.active = IsGap(index - 1);
        below.sceneObject.active = IsGap(index + 1);
        above.Initialization(isTopBottom: true);
        below.Initialization(isTopBottom: false);

        bool IsGap(int place) => stage.AttackMemberIdx == 0 && row.ElementAtOrDefault(place) is { AttackMemberIdx: not 0 };
    }

    public void OnClickStage()
    {
        if (_stage != null)
            _onClick?.Invoke(_stage);
    }
}

/// <summary>What a gap in the row adds to a victory over its neighbour.</summary>
public sealed class UIChainBattlePoint : SceneComponent
{
    public UISprite topBottomSprite = null!, bottomTopSprite = null!;
    public UILabel clanBonusPoint = null!;

    public void Initialization(bool isTopBottom)
    {
        (topBottomSprite.sceneObject.active, bottomTopSprite.sceneObject.active) = (isTopBottom, !isTopBottom);
        clanBonusPoint.text = StringTable.Instance.Format("Scene_Clan_BattleMap_ChainPoint", GameCustomTable.Instance.GetClanWarChainBonusValue()) ?? "";
    }
}

namespace Game.Features.Matches.Knockout;

/// <summary>The player's run: who fights with what he has left, who waits, and the rules of the week.</summary>
/// <remarks>
/// KnockoutManager.cs        the run, and what screens ask of it
/// KnockoutManager.Week.cs   rules, ranking, the three best, and what a week brought
/// </remarks>
public sealed partial class KnockoutManager : MonoSingleton<KnockoutManager>
{
    const string TOAST_KNOCKOUT_SELECTCHARFIRST = "Toast_Knockout_SelectCharFirst", TOAST_KNOCKOUT_EXCEEDEDCOUNT = "Toast_Knockout_ExceededCount",
        TOAST_KNOCKOUT_YOUFAILED = "Toast_Knockout_YouFailed", TOAST_KNOCKOUT_CHARDEFEATED = "Toast_Knockout_CharDefeated";
    const string POPUP_KNOCKOUTEND_TITLE = "Popup_knockoutEnd_Title", POPUP_KNOCKOUTEND_DESC = "Popup_knockoutEnd_Desc";

    /// <summary>The knock-out is open; and who waits has to be asked for.</summary>
    bool startOn, needUpdateMatchInfo = true;

    /// <summary>The boxers of the run, and under the number 0 who waits.</summary>
    List<KnockOutGameInfo>? knockoutPlayer;

    public KnockoutService.CommonInfo? commonInfo { get; private set; }

    /// <summary>None until the server has told of it.</summary>
    public KnockOutPlayerInfo? knockoutInfo { get; private set; }

    /// <summary>Who waits.</summary>
    public MatchUserProfile? pickedNpcData { get; private set; }

    /// <summary>The same as the ring needs him.</summary>
    public BasePlayerData? opponent { get; private set; }

    public int groupIdx { get; private set; }

    public int CurrentCharacterID => knockoutInfo?.current_character_id ?? -1;

    public bool IsFinishSetting => knockoutInfo?.finish_setting ?? false;

    public bool IsHardMode => knockoutInfo?.hard_mode ?? false;

    public bool IsDmgDown => knockoutInfo?.DmgDown ?? false;

    public bool IsUnrecoverable => knockoutInfo?.recovery_debuff ?? false;

    public int CurrentScore => knockoutInfo?.current_score ?? 0;

    public int TodayMaxScore => knockoutInfo?.today_max_score ?? 0;

    public int OpIdx => knockoutInfo?.current_opidx ?? 0;

    public int TodayMaxOpIdx => knockoutInfo?.today_max_op ?? 0;

    static int Limit => Constants.instance.KnockoutCharContinueLimit;

    /// <summary>The boxers of the run in their order.</summary>
    public IEnumerable<KnockOutGameInfo> UsedBoxers => (knockoutPlayer ?? []).Where(boxer => boxer.character_id != 0);

    /// <summary>None before one was chosen.</summary>
    public KnockOutGameInfo? CurrentCharacterInfo => CurrentCharacterID > 0 ? UsedBoxers.FirstOrDefault(boxer => boxer.character_id == CurrentCharacterID) : null;

    /// <summary>What the last match left whoever waits; none when he is fresh.</summary>
    public KnockOutGameInfo? CurrentOpponentInfo => knockoutPlayer?.Find(boxer => boxer.character_id == 0) is { current_dp: > 0 } left ? left : null;

    /// <summary>How many boxers may still step in. Whoever has only two can't send a third.</summary>
    public int ContinueCount => Math.Max(0, Math.Min(Limit, AccountDataManager.UserData?.CharacterDataDict.Count ?? Limit) - UsedBoxers.Count());

    /// <summary>Something was won or lost in this run; before that a new one would bring nothing.</summary>
    public bool HasFought => CurrentScore != 0 || UsedBoxers.Any(boxer => boxer.current_dp < KnockOutGameInfo.Fresh);

    public bool IsCurrentCharacterKO => CurrentCharacterInfo is { } boxer && IsKO(boxer.character_id);

    public bool CharacterSelectEnabled => ContinueCount > 0 && CurrentCharacterInfo is not { current_dp: > 0 };

    public bool MatchEnabled => CurrentCharacterInfo != null && !IsCurrentCharacterKO && OpIdx <= Constants.instance.KnockoutOppoGroupCount;

    /// <summary>Why there is no match now; empty when there is one.</summary>
    public string MatchButtonDisableId => MatchEnabled ? ""
        : CurrentCharacterInfo == null ? TOAST_KNOCKOUT_SELECTCHARFIRST
        : OpIdx > Constants.instance.KnockoutOppoGroupCount ? TOAST_KNOCKOUT_YOUFAILED
        : ContinueCount == 0 ? TOAST_KNOCKOUT_EXCEEDEDCOUNT : TOAST_KNOCKOUT_CHARDEFEATED;

    public bool NeedRefresh => commonInfo is { NeedRefresh: true };

    public bool IsKnockoutButtonEnabled => startOn && commonInfo is not { groupOff: true };

    /// <summary>Where the next match is.</summary>
    public string? BackgroundName => KnockOutGameTable.Instance.GetKoutData(OpIdx)?.KnockOutStadium;

    /// <summary>Below 1 for whoever makes the run harder by it.</summary>
    public float DmgDownValue => IsDmgDown && _periodDataViewModelDictionary.GetValueOrDefault(eKnockOutSeasonSubType.DmgDown)?.IdList.FirstOrDefault() is { } percent ? 1 - 0.01f * percent : 1;

    /// <summary>He was beaten in this run.</summary>
    public bool IsKO(int characterId) => UsedBoxers.FirstOrDefault(boxer => boxer.character_id == characterId) is { current_dp: < 1 };

    /// <summary>What a victory gives back.</summary>
    public static float GetDPRecovery(Character target) => instance.IsUnrecoverable ? 0
        : target.maxHP * Constants.instance.KnockoutDefaultDPRecovery + GameLogicFunc.CalcGuardRecoveryDP(target) * Constants.instance.KnockoutDPRecoveryWeight;

    public override void Init(Intent it)
    {
        // The week may be another one.
        ForgetWeek();
        SetKnockOutPeriodDataViewModel(it.Get(KNOCKOUT_SEASON_DATA_LIST) ?? [], it.Get(KNOUT_RETRY_SALE));
    }

    public override void OnReset()
    {
        SetKnockOutPeriodDataViewModel([], 0);
        ResetInformation();
    }

    /// <summary>The next visit asks for everything anew.</summary>
    public void ResetInformation()
    {
        knockoutInfo = null;
        knockoutPlayer = null;
        pickedNpcData = null;
        opponent = null;
        commonInfo = null;
        groupIdx = 0;
        needUpdateMatchInfo = true;
        ForgetWeek();
    }

    // ---- requests ----

    /// <summary>Each visit asks: at midnight a new run may have taken the place of one that is over.</summary>
    public void RequestPlayerInfo(Action? callback) =>
        KnockoutService.RequestPlayerInfo((commonInfo, knockoutInfo, groupIdx, knockoutPlayer, isPrevReward, startOn, rules, sale) => InWeek(commonInfo, () =>
        {
            SetRun(knockoutInfo, knockoutPlayer);
            SetKnockOutPeriodDataViewModel(rules, sale);
            this.groupIdx = groupIdx;
            this.isPrevReward = isPrevReward;
            this.startOn = startOn;
            needUpdateMatchInfo = true;
            callback?.Invoke();
        }));

    /// <summary>A boxer steps in, fresh.</summary>
    public void RequestSelectCharacter(int characterId, Action? callback) => KnockoutService.RequestSelectCharacter(characterId, KnockOutGameInfo.Fresh, GetCharacterFactor(characterId),
        (commonInfo, knockoutInfo, knockoutPlayer) => InWeek(commonInfo, () =>
        {
            SetRun(knockoutInfo, knockoutPlayer);
            callback?.Invoke();
        }));

    /// <summary>Who waits; he stays the same until he is beaten.</summary>
    public void RequestMatchInfo(Action? callback)
    {
        if (pickedNpcData != null && !needUpdateMatchInfo)
        {
            callback?.Invoke();
            return;
        }

        KnockoutService.RequestMatchInfo((commonInfo, pickedNpcData) => InWeek(commonInfo, () =>
        {
            (this.pickedNpcData, opponent, needUpdateMatchInfo) = (pickedNpcData, new BasePlayerDataBuilder(pickedNpcData).Build(), false);
            callback?.Invoke();
        }));
    }

    public void RequestMatchStart(Action<QuorinsResult> onEnd)
    {
        if (pickedNpcData == null)
            return;

        KnockoutService.RequestMatchStart(pickedNpcData, opponent, (result, commonInfo) => InWeek(commonInfo, () =>
        {
            needUpdateMatchInfo |= result.isSuccess;
            onEnd(result);
        }));
    }

    /// <summary>What the boxer has left, in the middle of a match.</summary>
    public void RequestUpdateDP(int dp, int rp) => KnockoutService.RequestUpdateDP(dp, rp, CurrentCharacterID);

    public void RequestMatchResult(KnockOutMatchAnalytics analytics, KnockoutService.OnRequestMatchResult onResult) => KnockoutService.RequestMatchResult(analytics,
        (result, commonInfo, knockoutInfo, knockoutPlayer, knoutIntervalReward, knoutWinReward, addKpointCount, bonusScore) =>
        {
            if (result.isSuccess)
            {
                this.commonInfo = commonInfo ?? this.commonInfo;
                SetRun(knockoutInfo, knockoutPlayer);
                NotificationManager.KnockOut.SetCanPlay(ContinueCount + (MatchEnabled ? 1 : 0));
                lastRankingUpdateTime = default;
            }
            onResult(result, commonInfo, knockoutInfo, knockoutPlayer, knoutIntervalReward, knoutWinReward, addKpointCount, bonusScore);
        });

    /// <summary>After a result: the next opponent, somebody else to step in, or the run as it stands.</summary>
    public void GoOn(Intent it)
    {
        if (NeedRefresh)
            ShowChangeKnockoutInfoPopup();
        else if (MatchEnabled)
            RequestMatchInfo(() => GameManager.ChangeGameMode(GameType.KnockoutWaitMode, it));
        else if (!GameManager.Back("KnockoutInfoMode", it))
            GameManager.Goto("KnockoutInfoMode", it);
    }

    /// <summary>The week ended meanwhile.</summary>
    public void ShowChangeKnockoutInfoPopup() => UIPopupUtil.ShowCommonPopupByStringID(POPUP_KNOCKOUTEND_TITLE, POPUP_KNOCKOUTEND_DESC, eCommonPopupType.OK, () =>
    {
        ResetInformation();
        GameManager.Goto(GameSceneType.Menu);
    });

    static long GetCharacterFactor(int characterId) =>
        AccountDataManager.UserData is { } player && player.GetCharacterData(characterId) != null ? UIStatsPopup.GetUITotalValue(player.StatSystem, characterId) : 0;

    /// <summary>What an answer tells of the run; none where it tells nothing.</summary>
    public void SetRun(KnockOutPlayerInfo? knockoutInfo, List<KnockOutGameInfo>? knockoutPlayer) =>
        (this.knockoutInfo, this.knockoutPlayer) = (knockoutInfo ?? this.knockoutInfo, knockoutPlayer ?? this.knockoutPlayer);

    /// <summary>An answer that tells of the end of the week brings nothing else.</summary>
    void InWeek(KnockoutService.CommonInfo? commonInfo, Action then)
    {
        this.commonInfo = commonInfo ?? this.commonInfo;
        if (NeedRefresh)
            ShowChangeKnockoutInfoPopup();
        else
            then();
    }
}

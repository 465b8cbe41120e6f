using static Rules.Wire.ZRServiceAddress.KnockOut;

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

    bool _startOn, _needUpdateMatchInfo = true;
    List<KnockOutGameInfo>? _boxers;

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
    public IEnumerable<KnockOutGameInfo> UsedBoxers => (_boxers ?? []).Where(boxer => boxer.character_id != 0);

    /// <summary>None before one was chosen.</summary>
    public KnockOutGameInfo? CurrentCharacterInfo => CurrentCharacterID > 0 ? UsedBoxers.FirstOrDefault(boxer => boxer.character_id == CurrentCharacterID) : null;

    /// <summary>What the last match left whoever waits; none when he is fresh.</summary>
    public KnockOutGameInfo? CurrentOpponentInfo => _boxers?.Find(boxer => boxer.character_id == 0) is { current_dp: > 0 } left ? left : null;

    /// <summary>How many boxers may still step in.</summary>
    public int ContinueCount => Limit - UsedBoxers.Count();

    public bool IsCurrentCharacterKO => CurrentCharacterInfo is { } boxer && IsKO(boxer.character_id);

    public bool CharacterSelectEnabled => ContinueCount > 0 && CurrentCharacterInfo is not { current_dp: > 0 };

    public bool MatchEnabled => CurrentCharacterInfo != null && !IsCurrentCharacterKO && OpIdx <= Constants.instance.KnockoutOppoGroupCount;

    /// <summary>Why there is no match now; empty when there is one.</summary>
    public string MatchButtonDisableId => MatchEnabled ? ""
        : CurrentCharacterInfo == null ? TOAST_KNOCKOUT_SELECTCHARFIRST
        : OpIdx > Constants.instance.KnockoutOppoGroupCount ? TOAST_KNOCKOUT_YOUFAILED
        : ContinueCount == 0 ? TOAST_KNOCKOUT_EXCEEDEDCOUNT : TOAST_KNOCKOUT_CHARDEFEATED;

    public bool NeedRefresh => commonInfo is { NeedRefresh: true };

    public bool IsKnockoutButtonEnabled => _startOn && commonInfo is not { groupOff: true };

    /// <summary>Where the next match is.</summary>
    public string? BackgroundName => KnockOutGameTable.Instance.GetKoutData(OpIdx)?.KnockOutStadium;

    /// <summary>Below 1 for whoever makes the run harder by it.</summary>
    public float DmgDownValue => IsDmgDown && _rules.Find(rule => rule.SubType == eKnockOutSeasonSubType.DmgDown)?.IdList.FirstOrDefault() is { } percent ? 1 - 0.01f * percent : 1;

    /// <summary>He was beaten in this run.</summary>
    public bool IsKO(int characterId) => UsedBoxers.FirstOrDefault(boxer => boxer.character_id == characterId) is { current_dp: < 1 };

    /// <summary>What a victory gives back.</summary>
    public static float GetDPRecovery(Character target) => instance.IsUnrecoverable ? 0
        : target.maxHP * Constants.instance.KnockoutDefaultDPRecovery + GameLogicFunc.CalcGuardRecoveryDP(target) * Constants.instance.KnockoutDPRecoveryWeight;

    public override void Init(Intent it) => SetRules(it.Get(KNOCKOUT_SEASON_DATA_LIST), it.Get(KNOUT_RETRY_SALE));

    public override void OnReset()
    {
        _rules = [];
        ResetInformation();
    }

    /// <summary>The next visit asks for everything anew.</summary>
    public void ResetInformation()
    {
        (knockoutInfo, _boxers, pickedNpcData, opponent, commonInfo, groupIdx, _needUpdateMatchInfo) = (null, null, null, null, null, 0, true);
        ForgetWeek();
    }

    // ---- requests ----

    public void RequestPlayerInfo(Action? callback)
    {
        if (knockoutInfo != null)
        {
            callback?.Invoke();
            return;
        }

        Send(url_requestKnockoutPlayerInfo, null, answer =>
        {
            TakeRun(answer);
            SetRules(answer.ToObject<List<KnockOutSeasonData>>("KNOCKOUT_SEASON_DATA_LIST"), answer.ToObject<int>("KNOUT_RETRY_SALE"));
            (groupIdx, isPrevReward, _startOn) = (answer.ToObject<int>("KNOCKOUT_GROUP_IDX"), answer.ToObject<bool>("IS_PREV_REWARD"), answer.ToObject<bool>("START_ON"));
            callback?.Invoke();
        });
    }

    /// <summary>A boxer steps in, fresh.</summary>
    public void RequestSelectCharacter(int characterId, Action? callback) => KnockoutService.RequestSelectCharacter(characterId, GetCharacterFactor(characterId), InWeek(answer =>
    {
        TakeRun(answer);
        callback?.Invoke();
    }));

    /// <summary>Who waits; he stays the same until he is beaten.</summary>
    public void RequestMatchInfo(Action? callback)
    {
        if (pickedNpcData != null && !_needUpdateMatchInfo)
        {
            callback?.Invoke();
            return;
        }

        Send(url_requestKnockoutMatchInfo, null, answer =>
        {
            pickedNpcData = answer.ToObject<MatchUserProfile>("PICKED_NPC_DATA");
            opponent = new BasePlayerDataBuilder(pickedNpcData).Build();
            _needUpdateMatchInfo = false;
            callback?.Invoke();
        });
    }

    public void RequestMatchStart(Action<QuorinsResult> onEnd)
    {
        if (pickedNpcData is not { } who)
            return;

        KnockoutService.RequestMatchStart(who, opponent, (result, answer) =>
        {
            if (answer != null && KnockoutService.CommonInfo.Read(answer) is { NeedRefresh: true } common)
            {
                commonInfo = common;
                ShowChangeKnockoutInfoPopup();
                return;
            }

            _needUpdateMatchInfo |= result.isSuccess;
            onEnd(result);
        });
    }

    /// <summary>What the boxer has left, in the middle of a match.</summary>
    public void RequestUpdateDP(int dp, int rp) => KnockoutService.RequestUpdateDP(dp, rp, CurrentCharacterID);

    public void RequestMatchResult(KnockOutMatchAnalytics record, Action<QuorinsResult, JsonData?> onEnd) => KnockoutService.RequestMatchResult(record, (result, answer) =>
    {
        if (answer != null)
        {
            commonInfo = KnockoutService.CommonInfo.Read(answer) ?? commonInfo;
            TakeRun(answer);
            NotificationManager.KnockOut.SetCanPlay(ContinueCount + (MatchEnabled ? 1 : 0));
            _rankingTime = default;
        }
        onEnd(result, answer);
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
    public void ShowChangeKnockoutInfoPopup() => UIPopupUtil.ShowCommonPopupByStringID("Popup_knockoutEnd_Title", "Popup_knockoutEnd_Desc", eCommonPopupType.OK, () =>
    {
        ResetInformation();
        GameManager.Goto(GameSceneType.Menu);
    });

    static long GetCharacterFactor(int characterId) =>
        AccountDataManager.UserData is { } player && player.GetCharacterData(characterId) != null ? UIStatsPopup.GetUITotalValue(player.StatSystem, characterId) : 0;

    void TakeRun(JsonData answer)
    {
        knockoutInfo = answer.ToObject<KnockOutPlayerInfo>("KNOCKOUT_INFO") ?? knockoutInfo;
        _boxers = answer.ToObject<List<KnockOutGameInfo>>("KNOCKOUT_PLAYER") ?? _boxers;
    }

    void Send(string path, JsonData? body, Action<JsonData> onAnswer) => KnockoutService.Send(path, body, InWeek(onAnswer));

    /// <summary>An answer that tells of the end of the week brings nothing else.</summary>
    Action<JsonData> InWeek(Action<JsonData> onAnswer) => answer =>
    {
        commonInfo = KnockoutService.CommonInfo.Read(answer) ?? commonInfo;
        if (NeedRefresh)
            ShowChangeKnockoutInfoPopup();
        else
            onAnswer(answer);
    };
}

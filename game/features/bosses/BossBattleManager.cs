using Game.Features.Bosses.Screens;

namespace Game.Features.Bosses;

// BossBattleManager.cs            the bosses of events: records, the chosen one, the line-up
// BossBattleManager.ClanBoss.cs   the boss of the clan

/// <summary>What screens and matches know of bosses: who can be fought, whom the player has chosen, and who steps in for him.</summary>
public sealed partial class BossBattleManager : MonoSingleton<BossBattleManager>
{
    public const int Team = 3;

    public static readonly IntentKey<List<BossBattleInfo>> BOSS_BATTLE_INFO_LIST = new();
    public static readonly IntentKey<BossBattleSeason> BOSS_BATTLE_SEASON = new();

    const string DifficultyKey = "LIST_INDEX_{0}_DIFFICULTY_LEVEL", RankKey = "BOSS_BATTLE_LIST_INDEX_{0}";

    readonly SortedDictionary<int, AccountCharacterData> _entry = [];
    readonly Dictionary<(int boss, int stage), BossAIPlayerData?> _opponents = [];

    /// <summary>Not told yet.</summary>
    Intent? _rankReward;

    /// <summary>By their numbers.</summary>
    public Dictionary<int, BossBattleInfo> BossBattleInfoDictionary { get; } = [];

    /// <summary>The boss whose time it is.</summary>
    public BossBattleSeason? Season { get; private set; }

    /// <summary>The boss whom the player has chosen.</summary>
    public int CurrentEventModeListIndex { get; private set; }

    public BossBattleStageGroupData? CurrentStageGroupData { get; private set; }

    /// <summary>He who opens the chosen stage.</summary>
    public BossAIPlayerData? CurrentBossAIPlayerData { get; private set; }

    /// <summary>What the player's boxers can besides at that stage.</summary>
    public BotSkillData? PlayerActiveSkillData { get; private set; }

    public bool IsPracticeMode { get; private set; }

    public BossBattleInfo? CurrentBossBattleInfo => CurrentBossBattleInfoOf(CurrentEventModeListIndex);

    /// <summary>Free entries that are left today.</summary>
    public int CurrentEnableTodayPlayCount => CurrentBossBattleInfo?.today_play_count ?? BossBattleEnterChanceMaxCount;

    public static int BossBattleEnterChanceMaxCount => (int)ConstantTable.Instance[ConstantsType.BossBattleEnterChanceMaxValue];

    public static int BossSkillListMaxCount => (int)ConstantTable.Instance[ConstantsType.BossBattleMainPanel_BossSkillList_MaxCount];

    public static int EnterRequiredTicketCount => (int)ConstantTable.Instance[ConstantsType.BossBattleEnterRequiredTicketCount];

    /// <summary>The chosen boss can be fought for points.</summary>
    public bool IsSeasonOn => Season?.event_idx == CurrentEventModeListIndex && !CommonUtil.IsExpired(Season.end_date);

    /// <summary>The stage that was chosen last against this boss.</summary>
    public int CurrentDifficultyLevel => CommonUtil.GetInt(KeyOf(DifficultyKey),
        BossBattleTable.Instance.GetStageGroupDataList(CurrentEventModeListIndex)?.FirstOrDefault()?.StageNumber ?? 1);

    /// <summary>The rank in the event before was shown.</summary>
    public bool IsConfirmedBossBattleRank => CommonUtil.HasKey(KeyOf(RankKey));

    public override void Init(Intent it)
    {
        base.Init(it);
        EventModeManager.instance.SetBossBattles(BossBattleTable.Instance.GetBossBattleListDataDict().Values);
        Season = it.Get(BOSS_BATTLE_SEASON);
        SetBossBattleInfoDatas(it.Get(BOSS_BATTLE_INFO_LIST));
        CurrentEventModeListIndex = 0;
    }

    public override void OnReset()
    {
        _entry.Clear();
        _opponents.Clear();
        BossBattleInfoDictionary.Clear();
        _rankReward = null;
        ForgetClanBoss();
    }

    public BossBattleInfo? CurrentBossBattleInfoOf(int boss) => BossBattleInfoDictionary.GetValueOrDefault(boss);

    // ---- what the server tells ----

    public void SetBossBattleInfoDatas(List<BossBattleInfo>? infos)
    {
        foreach (var info in infos ?? [])
            BossBattleInfoDictionary[info.event_idx] = info;
        NotificationManager.StoryBossBattle.Refresh(Season?.event_idx ?? 0);
    }

    public void SetSeason(BossBattleSeason? season) => Season = season ?? Season;

    // ---- whom to fight ----

    /// <summary>Whoever has chosen nobody, also not in the list of events, meets the boss of these weeks.</summary>
    public void ChooseDefault()
    {
        var chosen = EventModeManager.instance.SELECTED_VIEWMODEL is { IsBossBattleEvent: true, EventModeID: var boss } ? boss : CurrentEventModeListIndex;
        if (chosen == 0)
            chosen = Season?.event_idx is > 0 and var running ? running : 1;
        if (chosen != CurrentStageGroupData?.ID)
            Choose(chosen);
    }

    /// <summary>A boss was chosen, with the stage at which the player last fought him.</summary>
    public void Choose(int boss)
    {
        CurrentEventModeListIndex = EventModeManager.instance.SELECTED_EVENTMODE_LIST_INDEX = boss;
        ChooseStage(CurrentDifficultyLevel);
    }

    /// <summary>Another stage. A number that is none changes nothing.</summary>
    public void ChooseStage(int stage)
    {
        if (BossBattleTable.Instance.GetStageGroupData(CurrentEventModeListIndex, stage) is not { } row)
            return;

        if (stage != CurrentDifficultyLevel)
            CommonUtil.SetInt(KeyOf(DifficultyKey), stage);
        SetStageGroupData(row);
        CurrentBossAIPlayerData = GetOpponent(row);
    }

    public void SetStageGroupData(BossBattleStageGroupData? row) =>
        (CurrentStageGroupData, PlayerActiveSkillData) = (row, BotSkillTable.Instance.GetBotSkill(row?.PC_ActiveSkill_ID ?? 0));

    public void SetPracticeMode(bool on) => IsPracticeMode = on;

    public void SaveBossBattleRankConfirmation()
    {
        if (CurrentEventModeListIndex != 0 && !IsConfirmedBossBattleRank)
            CommonUtil.SetInt(KeyOf(RankKey), CurrentEventModeListIndex);
    }

    /// <summary>A stage asks for a tier of the league.</summary>
    public static bool IsStageLocked(int stage) =>
        Enum.TryParse<ConstantsType>($"BossBattleDifficulty_LeagueCondition_{stage}", out var condition) && DivisionLeagueManager.instance.myTierGrade < (int)ConstantTable.Instance[condition];

    /// <summary>How many phases of a boss the player has met; everybody knows the first one.</summary>
    public static int PhasesSeen(int boss) => CommonUtil.GetInt(SeenKey(boss), 1);

    public static void SeePhase(int boss, int phase)
    {
        if (phase > PhasesSeen(boss))
            CommonUtil.SetInt(SeenKey(boss), phase);
    }

    public static bool CheckBossUnlock(int boss) =>
        BossBattleTable.Instance.GetBossBattleListDataDict().TryGetValue(boss, out var row) && AchievementManager.instance.IsUnlocked(row.UnlockID);

    /// <summary>The player has lost to this boss so often in a row that his coach says what he has seen.</summary>
    public static int LostInARow
    {
        get => CommonUtil.GetInt("BOSS_LOST_IN_A_ROW", 0);
        set => CommonUtil.SetInt("BOSS_LOST_IN_A_ROW", value);
    }

    // ---- the line-up ----

    /// <summary>By place, from 0.</summary>
    public IReadOnlyDictionary<int, AccountCharacterData> EntryUserCharacterDictionary => _entry;

    public bool HasTeam => _entry.Count == Team;

    /// <summary>A boxer who stood in another place leaves it.</summary>
    public void SetEntryUserCharacter(int sequenceKey, int charID)
    {
        if (AccountDataManager.UserData?.GetCharacterData(charID) is not { } boxer)
            return;

        foreach (var place in _entry.Where(one => one.Value.ID == charID).Select(one => one.Key).ToList())
            _entry.Remove(place);
        _entry[sequenceKey] = boxer;
    }

    public void SetEntryUserCharacter(List<BossBattleChacterInfo>? all)
    {
        _entry.Clear();
        foreach (var one in all ?? [])
            SetEntryUserCharacter(one.character_sequence, one.character_id);
    }

    public List<AccountCharacterData> GetEntryUserCharacterToList() => [.. _entry.Values];

    // ---- ways in and out ----

    public static void Open() => GameManager.Goto(GameSceneType.BossBattleMain);

    /// <summary>Asks how things stand: entries, team, and what the last event has brought.</summary>
    public void Load(Action loaded) => BossBattleService.RequestBossBattleInfo((result, infos, _, rewards, rank, total) =>
    {
        if (!result.isSuccess)
            return;

        SetBossBattleInfoDatas(infos);
        if (rewards is { Count: > 0 })
            _rankReward = new()
            {
                { UIBossBattleRankRewardAlarmPopup.RANK, rank }, { UIBossBattleRankRewardAlarmPopup.TOTAL, total }, { UIBossBattleRankRewardAlarmPopup.REWARD_ITEMS, rewards },
            };
        loaded();
    });

    /// <summary>What the last event brought is told once.</summary>
    public void ShowRankReward()
    {
        if (_rankReward is not { } it)
            return;

        _rankReward = null;
        UIPopupUtil.ShowPopup(UIBossBattleRankRewardAlarmPopup.NAME, it);
    }

    public static void ShowMainMenuAlarmPopup() => GoToMainMenu("Popup_SEVER_ERROR_BossBattle_FightMode_Title", "Popup_SEVER_ERROR_BossBattle_FightMode_Desc");

    public static void ProcessBossBattleRemainTimeOver() => GoToMainMenu("Popup_SEVER_ERROR_BossBattle_DateExpired_Title", "Popup_SEVER_ERROR_BossBattle_DateExpired_Desc");

    public static void GoToMainMenu(string titleKey, string messageKey)
    {
        UIPopupManager.instance.CloseAllPopup();
        UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem(titleKey), StringTable.Instance.GetItem(messageKey), eCommonPopupType.OK, Leave, Leave);

        static void Leave()
        {
            GameManager.sceneManager?.RemoveLastSceneHistory(1);
            GameManager.sceneManager?.Penetration(GameSceneType.Menu);
        }
    }

    static string SeenKey(int boss) => string.Format(CultureInfo.InvariantCulture, "BOSS_{0}_PHASES", boss);

    string KeyOf(string format) => string.Format(CultureInfo.InvariantCulture, format, CurrentEventModeListIndex);

    /// <summary>The same object for a stage, however often it is chosen.</summary>
    BossAIPlayerData? GetOpponent(BossBattleStageGroupData stage)
    {
        if (!_opponents.TryGetValue((stage.ID, stage.StageNumber), out var known))
            _opponents[(stage.ID, stage.StageNumber)] = known = BossBattleTable.Instance.GetFirstBoss(stage) is { } row ? new BossAIPlayerDataBuilder(row).Build() : null;
        return known;
    }
}

using Mode = Rules.Gym.SparringBuffMode;

namespace Game.Features.Gym.Sparring;

/// <summary>The form that a boxer comes into by sparring: where it counts, and whether the next sparring is free.</summary>
public sealed class SPRBuffManager : NormalSingleton<SPRBuffManager>
{
    static readonly Dictionary<MatchType, Mode> _modes = new()
    {
        [MatchType.ARCADE] = Mode.MainStory, [MatchType.CHALLENGER] = Mode.Challenge, [MatchType.REVENGE] = Mode.Revenge, [MatchType.REPLAY] = Mode.RePlay,
        [MatchType.SOCIAL] = Mode.Social, [MatchType.EVENT] = Mode.Event, [MatchType.CLANWAR] = Mode.Clan, [MatchType.KNOCKOUT] = Mode.KO,
        [MatchType.CLANBATTLE] = Mode.Clan, [MatchType.EVENTMODE_TYPE_A] = Mode.Event, [MatchType.EVENTMODE_TYPE_B] = Mode.Event,
        [MatchType.MASTER_LEAGUE] = Mode.Master, [MatchType.BOSS_BATTLE] = Mode.StoryBoss, [MatchType.FRIENDLY_MATCH] = Mode.Social,
        [MatchType.SUB_STORY_MODE] = Mode.SubStory, [MatchType.RIVAL_LEAGUE] = Mode.Rival, [MatchType.TAGMATCH] = Mode.TagMatch, [MatchType.CLANBOSS] = Mode.ClanBoss,
    };

    const string AttackKey = "SPARRING_ATTACK", DefenceKey = "SPARRING_DEFENSE";

    /// <summary>A film pays for another sparring.</summary>
    public const string Film = "SPRBuffMore";

    static SparringBuffSelectTable Table => SparringBuffSelectTable.Instance;

    static PlayerAccountData? Player => AccountDataManager.UserData;

    /// <summary>He of the last sparring, or the leader. 0 is somebody of the gym.</summary>
    public static int AttackBuffCharacterID
    {
        get => Known(AttackKey) is > 0 and var saved ? saved : Player?.MainCharacterID ?? 0;
        set => CommonUtil.SetInt(AttackKey, value);
    }

    /// <summary>He of the last sparring, or the first of the others.</summary>
    public static int DefenceBuffCharacterID
    {
        get => Known(DefenceKey) is > 0 and var saved && saved != AttackBuffCharacterID ? saved
            : Player?.CharacterDataDict.Keys.Order().FirstOrDefault(id => id != AttackBuffCharacterID) ?? 0;
        set => CommonUtil.SetInt(DefenceKey, value);
    }

    /// <summary>The film, if there are films for it.</summary>
    public static AdUnitData? adData => AdTable.Instance.Get(Film);

    /// <summary>Nobody watches one shortly before the next sparring is free.</summary>
    public static bool IsAdReady() => AdManager.instance.IsReady(Film) && (adData?.Limit is not { } least || GetRemainingTimeSecs() > least);

    /// <summary>Until the day is over.</summary>
    static double GetRemainingTimeSecs() => GameCustomTable.Instance.GetNextDailyReward(CommonUtil.UTCNow);

    /// <summary>Once a day by the server's clock.</summary>
    public static bool UseFreeSparring() => AccountDataManager.WealthData is not { } wealth || CommonUtil.UTCNow >= wealth.LastSparringFreeTime.Date.AddDays(1);

    public static Mode GetBuffMode(MatchType type) => _modes.GetValueOrDefault(type);

    public static bool IsApplyMode(SPRBuffGroup row, Mode mode) => row.ApplyModeList.Contains((int)Mode.All) || row.ApplyModeList.Contains((int)mode);

    /// <summary>Each form belongs to one side: that of the player, or that of his opponent.</summary>
    public static SparringBuffType SideOf(int buffId) =>
        Table.GetSPRBuffGroup(buffId) is { } row ? (SparringBuffType)(Table.GetSPRBuffGroupSelectByGroupID(row.SPRBuffGroupID)?.Target ?? 0) : SparringBuffType.None;

    /// <summary>Some say in what kinds of matches they count.</summary>
    public static (string Name, string Desc) TextsOf(SPRBuffGroup row) =>
        (SPRBuffListInfoPopup.GetFactorString(row.StringTitle, row.FactorTitleList, isString: true), SPRBuffListInfoPopup.GetFactorString(row.StringDesc, row.FactorDescList, isString: true));

    public static bool IsApplyBuffCheck(SparringBuffType side, MatchType type, int buffId) =>
        Table.GetSPRBuffGroup(buffId) is { } row && SideOf(buffId) == side && IsApplyMode(row, GetBuffMode(type));

    /// <summary>The buff that a boxer brings into a match; none when he has no form, or it has passed.</summary>
    public static BuffItemData? GetMatchBuff(Character? boxer, SparringBuffType side, MatchType type) =>
        boxer.OrNull()?.characterData?.PresetData is { } preset && !CommonUtil.IsExpired(preset.SPR_Buff_expired_date) && IsApplyBuffCheck(side, type, preset.SPR_Buff_ID)
            ? SkillTable.Instance.GetBuffItemData(Table.GetSPRBuffGroup(preset.SPR_Buff_ID)!.BuffSkillID) : null;

    /// <summary>Whoever was entered for a league fights as he was then, but sparring of today counts.</summary>
    public static void TakeForm(BasePlayerData own, int characterID)
    {
        if (Player?.GetPresetCharacterInfo(characterID) is { } now && own.GetCharacterDataByCharacterID(characterID)?.PresetData is { } entered)
            (entered.SPR_Buff_ID, entered.SPR_Buff_expired_date) = (now.SPR_Buff_ID, now.SPR_Buff_expired_date);
    }

    /// <summary>0 for a boxer who is not the player's any more.</summary>
    static int Known(string key) => CommonUtil.GetInt(key) is var id && Player?.CharacterDataDict.ContainsKey(id) == true ? id : 0;
}

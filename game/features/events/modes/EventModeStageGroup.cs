namespace Game.Features.Events.Modes;

/// <summary>A stage of an event mode, with the two who meet there.</summary>
public sealed class EventModeStageGroup(EventMode_StageGroupInfo row)
{
    EventModePlayerData? _opponent, _lent;

    public int Index => row.EventMode_StageNum_InGroup;

    public int StageGroupIndex => row.EventMode_NpcDataGroup_ID;

    public int OpponentDataIndex => row.EventMode_NpcData;

    /// <summary>The boxer whom the event lends; 0 for the player's own.</summary>
    public int PCDataIndex => row.TargetPcData;

    /// <summary>The player's own boxer fights, as strong as the event says.</summary>
    public bool IsOwnBoxer => EventModeCharacterDataTable.Instance.GetEventMode_CharacterData(PCDataIndex) is null or { Character_ID: 0 };

    public eFightConditionType FightConditionType => row.FightCondition;

    public int FightConditionValue => row.FightConditionValue;

    public int SkipLevelPriceValue => row.SkipLevelPriceValue;

    /// <summary>What makes this stage unlike the others, in a word and in a sentence.</summary>
    public string NameKey => $"EventMode_Stage_{StageGroupIndex}_{Index}";

    public string RuleKey => $"{NameKey}_Rule";

    public EventModePlayerData? OPPONENT_PLAYER_DATA => _opponent ??= Make(OpponentDataIndex);

    /// <summary>Whoever boxes for the player. A lent boxer carries the player's name.</summary>
    public BasePlayerData? MY_PLAYER_DATA
    {
        get
        {
            // The own boxer may have changed since.
            if ((IsOwnBoxer ? Make(PCDataIndex) : _lent ??= Make(PCDataIndex)) is not { } lent)
                return AccountDataManager.UserData;

            lent.Name = AccountDataManager.UserData?.Name ?? lent.Name;
            return lent;
        }
    }

    static EventModePlayerData? Make(int id) => EventModeCharacterDataTable.Instance.GetEventMode_CharacterData(id) is { } boxer ? new EventModePlayerDataBuilder(boxer).Build() : null;
}

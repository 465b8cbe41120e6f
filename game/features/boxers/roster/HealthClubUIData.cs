namespace Game.Features.Boxers.Roster;

/// <summary>How far a boxer is in one thing, and how far he can come. The longest bar belongs to whoever can become the best in it.</summary>
public sealed class HealthClubUIData : SceneComponent
{
    /// <summary>What a boxer can train, as a player would say it.</summary>
    static readonly (string text, StatType[] stats)[] _statTypeList =
    [
        ("Power", [StatType.POWER_JAB, StatType.POWER_HOOK, StatType.POWER_UPPERCUT]),
        ("Speed", [StatType.SPEED_JAB, StatType.SPEED_HOOK, StatType.SPEED_UPPERCUT]),
        ("Combination", [StatType.COMBINATION_JAB, StatType.COMBINATION_HOOK, StatType.COMBINATION_UPPERCUT]),
        ("Defence", [StatType.RESIST_JAB, StatType.RESIST_HOOK, StatType.RESIST_UPPERCUT]),
        ("Condition", [StatType.HEALTH, StatType.RECOVERY]),
        ("Skills", [StatType.SKILLDAMAGE_JAB, StatType.SKILLDAMAGE_HOOK, StatType.SKILLDAMAGE_UPPERCUT]),
    ];

    /// <summary>The most that anybody can reach of each stat.</summary>
    static Dictionary<StatType, int> maxValues => field ??= TrainingStatData.Trainable.ToDictionary(type => type, type => GymTable.Instance.TrainingStats.Max(row => row.GetMaxValue(type)));

    public UILabel _name = null!, _value = null!;

    /// <summary>The ceiling, what he is sure to have when he is hired, and what he has.</summary>
    public ProgressBar _most = null!, _benefitsProgressbar = null!, _progressbar = null!;

    /// <summary>He has come as far as he can.</summary>
    public SceneObject _maxGauge = null!;

    /// <summary>One for each thing that he can train.</summary>
    /// <returns>He is free, and comes with something.</returns>
    public static bool Show(HealthClubUIData[] groups, int boxer)
    {
        if (GymTable.Instance.GetTrainingStatData(boxer) is not { } row)
            return false;

        var owned = AccountDataManager.UserData?.GetCharacterData(boxer);
        for (var i = 0; i < groups.Length; i++)
            groups[i].Show(_statTypeList[i].text, _statTypeList[i].stats, row, owned);
        return owned == null && row.GuaranteedStats.Values.Any(stat => stat.STAT_LEVEL > 0);
    }

    void Show(string text, StatType[] stats, TrainingStatData row, BaseCharacterData? owned)
    {
        var (groupMax, maxSum) = (stats.Average(type => maxValues[type]), stats.Average(row.GetMaxValue));
        var minSum = owned == null ? stats.Average(row.GetMinValue) : 0;
        var trained = owned?.GymStatData is { } has ? stats.Average(has.GetStatLevel) : 0;
        _name.text = StringTable.Instance.GetItem($"Scene_Roster_{text}");
        _value.text = $"{Math.Round(Math.Max(trained, minSum))} / {Math.Round(maxSum)}";
        (_most.value, _benefitsProgressbar.value, _progressbar.value) = ((float)(maxSum / groupMax), (float)(minSum / groupMax), (float)(trained / groupMax));
        _maxGauge.active = trained >= maxSum;
    }
}

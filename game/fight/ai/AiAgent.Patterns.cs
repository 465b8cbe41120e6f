namespace Game.Fight.Ai;

public sealed partial class AiAgent
{
    /// <summary>Seconds for a jab in between.</summary>
    const float Jab = 1.2f;

    readonly Dictionary<ePatternListIndex, List<int>> _patternIds = [];
    readonly FilteredRandomChance randomChance = new();
    ePatternListIndex _selectedPatternListIndex;
    int? _selectedDefaultPatternIndex;
    List<AiPatternData>? _selectedPatterns;
    int patternIndex = -1;
    float patternUpdateTime;

    public bool hasPatterns => _patternIds.Count > 0;

    public bool isPlayingPatterns => currentModule == AiModuleType.PatternPlay && patternIndex < (_selectedPatterns?.Count ?? int.MinValue);

    /// <summary>Seconds that the module's graph stays with the present step.</summary>
    [Runtime]
    public float patternDuration
    {
        get => modules.TryGetValue(AiModuleType.PatternPlay, out var module) && module.variables.TryGet("duration", out float seconds) ? seconds : 0;
        set
        {
            if (modules.TryGetValue(AiModuleType.PatternPlay, out var module))
                module.variables.Set("duration", value);
        }
    }

    /// <summary>Draws a combination. The module's graph calls it.</summary>
    public void SelectRandomPattern()
    {
        if (target.isBossCharacter && (target.IsPlayingMegaPunch || target.isBossGroggy || patternIndex >= 0 && patternIndex < _selectedPatterns?.Count
            || (opponent?.IsPlayingMegaPunch ?? false) && SequenceManager.isPlaying))
            return;

        var ids = _patternIds.GetValueOrDefault(_selectedPatternListIndex) ?? [];
        var id = ids.Count == 0 ? 0
            : _selectedDefaultPatternIndex is { } place && place < ids.Count ? ids[place]
            : ids[RandomSource.main.Range(0, ids.Count)];
        if (AiPatternTable.Instance.Get(id) is not { Count: > 0 } steps)
        {
            ResetFreeze(AiFreezeType.PatternPlay, target);
            return;
        }
        _selectedPatterns = steps;
        _selectedDefaultPatternIndex = null;
        _selectedPatternListIndex = ePatternListIndex.DefaultPattern;
        patternIndex = -1;
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnUsePattern(target, id));
    }

    /// <summary>Throws the next punch of the combination. The module's graph calls it.</summary>
    public void PlayNextPattern()
    {
        if (target.isBossCharacter && target.IsPlayingMegaPunch)
            return;
        if (KnowsWhereHeLeans)
        {
            patternDuration = Jab;
            JabWhereHeLeans();
            return;
        }
        while (true)
        {
            patternIndex++;
            if (_selectedPatterns == null || patternIndex >= _selectedPatterns.Count)
                break;

            var step = _selectedPatterns[patternIndex];
            patternDuration = step.duration == 0 ? float.MaxValue : step.duration;
            if (step.aiPatternCommand == AiPatternCommandID.BossSkill)
            {
                if (!int.TryParse(step.commandParam, CultureInfo.InvariantCulture, out var skill) || target.BotSkillSystem?.GetSkillItem(skill) is not { } move)
                    continue;

                target.BotSkillSystem.ExecuteActiveSkill(move);
                return;
            }
            if (step.aiPatternCommand == AiPatternCommandID.MegaPunch)
            {
                if (OpponentLandsMegaPunch)
                    break;
                if (!target.CanUseMegaPunch)
                    continue;
            }
            var command = step.aiPatternCommand.SelectCommand();
            if (command is >= CommandID.Hook_L and <= CommandID.Uppercut_R && !target.isBossCharacter && _habits.BreaksCombination(Insight))
                JabAttack();
            else
                Command(command, step.commandParam);
            return;
        }
        ResetFreeze(AiFreezeType.PatternPlay, target);
    }

    public void ResetPattern() => (_selectedPatterns, patternIndex) = (null, -1);

    void ApplyPatternData()
    {
        _patternIds.Clear();
        if (newData is not { } data)
            return;
        string[] lists = [data.patterns, data.patternList01, data.patternList02, data.patternList03, data.patternList04, data.patternList05, data.patternList06,
            data.patternList07, data.patternList08, data.patternList09, data.patternList10];
        foreach (var (list, patternString) in lists.Index())
            if (ParsePatternIds(patternString) is { Count: > 0 } ids)
                _patternIds[(ePatternListIndex)list] = ids;
    }

    /// <summary>Those of a row's list that have steps. One that stands there twice is drawn twice as often.</summary>
    static List<int> ParsePatternIds(string patternString) =>
        [.. from text in patternString.Split(',')
            let id = int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0
            where AiPatternTable.Instance.Get(id) is { Count: > 0 }
            select id];

    /// <summary>Now and then he plays a combination in place of what he does.</summary>
    void UpdatePatternPlay()
    {
        if (newData is not { patternChance: > 0, patternCycle: > 0 } data || !hasPatterns || target.isBossCharacter && target.isBossGroggy)
            return;
        patternUpdateTime += Clock.delta;
        if (patternUpdateTime < data.patternCycle)
            return;
        if (randomChance.Next(data.patternChance))
            Freeze(AiFreezeType.PatternPlay, target);
        patternUpdateTime = 0;
    }
}

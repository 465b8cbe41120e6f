namespace Game.Fight.Ai;

public sealed partial class AiAgent
{
    const int Lists = 11;

    readonly List<int>[] _patternIds = [.. Enumerable.Range(0, Lists).Select(_ => new List<int>())];
    readonly FilteredRandomChance randomChance = new();
    int _selectedPatternListIndex;
    int? _selectedDefaultPatternIndex;
    List<AiPatternData>? _selectedPatterns;
    int patternIndex = -1;
    float patternUpdateTime;

    public bool hasPatterns => _patternIds.Any(ids => ids.Count > 0);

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

        var ids = _patternIds[_selectedPatternListIndex];
        var id = ids.Count == 0 ? 0
            : _selectedDefaultPatternIndex is { } place && place < ids.Count ? ids[place]
            : ids[RandomSource.main.Range(0, ids.Count)];
        if (AiPatternTable.Instance.Get(id) is not { Count: > 0 } steps)
        {
            ResetFreeze(AiFreezeType.PatternPlay, target);
            return;
        }
        (_selectedPatterns, _selectedDefaultPatternIndex, _selectedPatternListIndex, patternIndex) = (steps, null, 0, -1);
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnUsePattern(target, id));
    }

    /// <summary>Throws the next punch of the combination. The module's graph calls it.</summary>
    public void PlayNextPattern()
    {
        if (target.isBossCharacter && target.IsPlayingMegaPunch)
            return;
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
            Command(CommandOf(step.aiPatternCommand), step.commandParam);
            return;
        }
        ResetFreeze(AiFreezeType.PatternPlay, target);
    }

    public void ResetPattern() => (_selectedPatterns, patternIndex) = (null, -1);

    void ApplyPatternData()
    {
        foreach (var ids in _patternIds)
            ids.Clear();
        if (newData is not { } data)
            return;
        string[] texts = [data.patterns, data.patternList01, data.patternList02, data.patternList03, data.patternList04, data.patternList05, data.patternList06,
            data.patternList07, data.patternList08, data.patternList09, data.patternList10];
        for (var list = 0; list < Lists; list++)
            foreach (var text in texts[list].Split(','))
                if (int.TryParse(text, CultureInfo.InvariantCulture, out var id) && AiPatternTable.Instance.Get(id) is { Count: > 0 })
                    _patternIds[list].Add(id);
    }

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

    static CommandID CommandOf(AiPatternCommandID step)
    {
        CommandID Either(CommandID left) => left + RandomSource.main.Range(0, 2);

        return step switch
        {
            AiPatternCommandID.Idle => CommandID.Idle,
            AiPatternCommandID.Jab => Either(CommandID.Jab_L),
            AiPatternCommandID.Jab_L => CommandID.Jab_L,
            AiPatternCommandID.Jab_R => CommandID.Jab_R,
            AiPatternCommandID.Hook => Either(CommandID.Hook_L),
            AiPatternCommandID.Hook_L => CommandID.Hook_L,
            AiPatternCommandID.Hook_R => CommandID.Hook_R,
            AiPatternCommandID.Uppercut => Either(CommandID.Uppercut_L),
            AiPatternCommandID.Uppercut_L => CommandID.Uppercut_L,
            AiPatternCommandID.Uppercut_R => CommandID.Uppercut_R,
            AiPatternCommandID.Evade => Either(CommandID.Evade_L),
            AiPatternCommandID.Evade_L => CommandID.Evade_L,
            AiPatternCommandID.Evade_R => CommandID.Evade_R,
            AiPatternCommandID.Block => CommandID.Block,
            AiPatternCommandID.Clinch => CommandID.Clinch,
            AiPatternCommandID.MegaPunch => CommandID.MegaPunch,
            AiPatternCommandID.Invalid => CommandID.Invalid,
            _ => throw new ArgumentOutOfRangeException(nameof(step),
                "This step of a pattern is no command"),
        };
    }
}

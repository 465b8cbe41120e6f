namespace Game.Fight.Ai;

/// <summary>The lists of combinations in a boxer's row.</summary>
public enum ePatternListIndex
{
    DefaultPattern, PatternList01, PatternList02, PatternList03, PatternList04, PatternList05, PatternList06, PatternList07, PatternList08, PatternList09, PatternList10,
}

static class AiExtension
{
    /// <summary>What the boxer does for a step. A step without a side draws one.</summary>
    public static CommandID SelectCommand(this AiPatternCommandID step)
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
            _ => throw new ArgumentOutOfRangeException(nameof(step), "This step of a pattern is no command"),
        };
    }
}

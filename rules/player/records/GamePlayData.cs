namespace Rules.Player.Records;

/// <summary>How a player fights, for the AI that stands in for them. Under "GAME_PLAY_DATA"; chances are percent.</summary>
public sealed class GamePlayData
{
    [JsonAttrib] public int evade_jab { get; set; }
    [JsonAttrib] public int evade_hook { get; set; }
    [JsonAttrib] public int evade_upper { get; set; }
    [JsonAttrib] public int evade_clinch { get; set; }
    [JsonAttrib] public int cancel_jab { get; set; }
    [JsonAttrib] public int cancel_hook { get; set; }
    [JsonAttrib] public int cancel_upper { get; set; }

    // What the player answers with after evading the first-named punch.
    [JsonAttrib] public int jab_evade_jab { get; set; }
    [JsonAttrib] public int jab_evade_hook { get; set; }
    [JsonAttrib] public int jab_evade_upper { get; set; }
    [JsonAttrib] public int hook_evade_jab { get; set; }
    [JsonAttrib] public int hook_evade_hook { get; set; }
    [JsonAttrib] public int hook_evade_upper { get; set; }
    [JsonAttrib] public int upper_evade_jab { get; set; }
    [JsonAttrib] public int upper_evade_hook { get; set; }
    [JsonAttrib] public int upper_evade_upper { get; set; }

    /// <summary>Which punches he likes, and which hand.</summary>
    [JsonAttrib] public AiAttackData? defaultAttack { get; set; }

    /// <summary>What he likes, without how well he dodges.</summary>
    public GamePlayData GetStyle()
    {
        var style = (GamePlayData)MemberwiseClone();
        (style.evade_jab, style.evade_hook, style.evade_upper) = (0, 0, 0);
        return style;
    }

    public int[] evade_chances => [evade_jab, evade_hook, evade_upper];

    public int[] cancel_chances => [cancel_jab, cancel_hook, cancel_upper];

    public int[] evade_attack_counts =>
    [
        jab_evade_jab, jab_evade_hook, jab_evade_upper, hook_evade_jab, hook_evade_hook, hook_evade_upper,
        upper_evade_jab, upper_evade_hook, upper_evade_upper,
    ];

    /// <summary>0 to 1 for jab, hook and uppercut (index 0 to 2), 0 for others.</summary>
    public float GetEvadeChance01(int punch) => evade_chances.ElementAtOrDefault(punch) * 0.01f;

    /// <inheritdoc cref="GetEvadeChance01"/>
    public float GetCancelChance01(int punch) => cancel_chances.ElementAtOrDefault(punch) * 0.01f;

    public float GetClinchEvadeChance() => Math.Clamp(evade_clinch, 0, 100) * 0.01f;
}

/// <summary>Evaded and taken punches of one match.</summary>
public sealed record IngamePlayData
{
    [JsonAttrib(Name = "evade_success")] public int evade_success { get; set; }
    [JsonAttrib(Name = "evade_fail")] public int evade_fail { get; set; }

    /// <summary>0 to 1; not a number before the first punch.</summary>
    public float normalizedSuccessChance => evade_success / (float)(evade_success + evade_fail);

    public static IngamePlayData operator +(IngamePlayData a, IngamePlayData b) =>
        new() { evade_success = a.evade_success + b.evade_success, evade_fail = a.evade_fail + b.evade_fail };
}

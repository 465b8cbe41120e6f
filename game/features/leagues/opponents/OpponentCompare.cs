using static Rules.Boxers.StatType;

namespace Game.Features.Leagues.Opponents;

/// <summary>What the stats of both boxers are added up to, so that they can be compared at a glance.</summary>
public enum StatCategory
{
    Total, Jab, Hook, Uppercut, Defense, JabResist, HookResist, UppercutResist,
}

/// <summary>Both boxers' strength side by side, in the numbers of the profile; health is what the ring shows.</summary>
public sealed class OpponentCompare : SceneComponent
{
    static readonly StatType[][] _stats =
    [
        [],
        [COMBINATION_JAB, POWER_JAB, SPEED_JAB],
        [COMBINATION_HOOK, POWER_HOOK, SPEED_HOOK],
        [COMBINATION_UPPERCUT, POWER_UPPERCUT, SPEED_UPPERCUT],
        [HEALTH],
        [RESIST_JAB],
        [RESIST_HOOK],
        [RESIST_UPPERCUT],
    ];

    /// <summary>A row for each category, in their order.</summary>
    public UIOpponentStatListItem[] rows = [];

    public void Show(Character? player, Character? target)
    {
        var (own, other) = (Values(player), Values(target));
        for (var i = 0; i < rows.Length; i++)
            rows[i].Show(own[i], other[i]);
    }

    static long[] Values(Character? boxer)
    {
        var values = Array.ConvertAll(_stats, types => types.Sum(type => UIStatsPopup.GetStatOf(boxer, type)));
        values[(int)StatCategory.Total] = UIStatsPopup.GetPowerOf(boxer);
        return values;
    }
}

/// <summary>One row of the comparison. The stronger side stands out.</summary>
public sealed class UIOpponentStatListItem : SceneComponent
{
    public UILabel _stat_player = null!, _stat_target = null!;
    public SceneObject? _stat_player_rise, _stat_target_rise;
    public ProgressBar? playerBar, targetBar;

    public void Show(long player, long target)
    {
        (_stat_player.text, _stat_target.text) = ($"{player:N0}", $"{target:N0}");
        _stat_player_rise?.active = player > target;
        _stat_target_rise?.active = target > player;
        var most = Math.Max(1f, Math.Max(player, target));
        playerBar?.value = player / most;
        targetBar?.value = target / most;
    }
}

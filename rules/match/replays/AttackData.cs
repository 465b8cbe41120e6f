namespace Rules.Match.Replays;

/// <summary>The player's attacks of a match in a few numbers.</summary>
public sealed class AttackData
{
    [JsonAttrib] public int hit_success_jap_count, hit_success_hook_count, hit_success_upper_count;
    [JsonAttrib] public int my_use_mega_puunch_count, enemy_hit_mega_puunch_count;

    /// <summary>Only the ring knows them.</summary>
    [JsonAttrib] public int hit_super_combo_count, use_super_combo_count;

    public AttackData()
    {
    }

    public AttackData(GameResultAttribute? player, GameResultAttribute? opponent)
    {
        if (player == null || opponent == null)
            return;
        (hit_success_jap_count, hit_success_hook_count, hit_success_upper_count) = (player.jabSuccessCount, player.hookSuccessCount, player.uppercutSuccessCount);
        my_use_mega_puunch_count = player.megaPunchSuccessfulCount + opponent.megaPunchEvadeCount;
        enemy_hit_mega_puunch_count = opponent.megaPunchSuccessfulCount;
    }
}

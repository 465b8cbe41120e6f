namespace Game.Features.Matches.Master;

/// <summary>Rates that the server gives both boxers for a match of the master league.</summary>
public static class InGameBuffManager
{
    static float _playerHPBuffRatio = 1, _playerDamageBuffRatio = 1, _opponentHPBuffRatio = 1, _opponentDamageBuffRatio = 1;

    /// <summary>Reads the answer to the match's start; what it leaves out stays as it is.</summary>
    public static void SetValue(JsonData answer) =>
        (_playerHPBuffRatio, _playerDamageBuffRatio, _opponentHPBuffRatio, _opponentDamageBuffRatio) =
            (Read(answer, "GAME_HP_BUF_RATE"), Read(answer, "GAME_DAMAGE_BUF_RATE"), Read(answer, "GAME_ENEMY_HP_BUF_RATE"), Read(answer, "GAME_ENEMY_DAMAGE_BUF_RATE"));

    public static float GetHealthRate(bool isPlayer) => isPlayer ? _playerHPBuffRatio : _opponentHPBuffRatio;

    public static DamageData ApplyDamageBuff(bool isPlayer, DamageData damage)
    {
        var rate = isPlayer ? _playerDamageBuffRatio : _opponentDamageBuffRatio;
        return damage with { dp = damage.dp * rate, hp = damage.hp * rate, sp = damage.sp * rate };
    }

    /// <summary>20 stands for 1.2.</summary>
    static float Read(JsonData answer, string key) => (answer.ToObject<int>(key) + 100) * 0.01f;
}

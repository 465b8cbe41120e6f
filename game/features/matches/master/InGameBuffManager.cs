namespace Game.Features.Matches.Master;

/// <summary>Rates that the server gives both boxers for a match of the master league.</summary>
public static class InGameBuffManager
{
    const string INPUT_KEY_GAME_HP_BUF_RATE = "GAME_HP_BUF_RATE", INPUT_KEY_GAME_DAMAGE_BUF_RATE = "GAME_DAMAGE_BUF_RATE",
        INPUT_KEY_GAME_ENEMY_HP_BUF_RATE = "GAME_ENEMY_HP_BUF_RATE", INPUT_KEY_GAME_ENEMY_DAMAGE_BUF_RATE = "GAME_ENEMY_DAMAGE_BUF_RATE";

    static float _playerHPBuffRatio = 1, _playerDamageBuffRatio = 1, _opponentHPBuffRatio = 1, _opponentDamageBuffRatio = 1;

    static InGameBuffManager() => GameLoop.onBegin += BuffReset;

    /// <summary>Reads the answer to the match's start; what it leaves out stays as it is.</summary>
    public static void SetValue(JsonData answer)
    {
        BuffReset();
        (_playerHPBuffRatio, _playerDamageBuffRatio) = (Read(answer, INPUT_KEY_GAME_HP_BUF_RATE), Read(answer, INPUT_KEY_GAME_DAMAGE_BUF_RATE));
        (_opponentHPBuffRatio, _opponentDamageBuffRatio) = (Read(answer, INPUT_KEY_GAME_ENEMY_HP_BUF_RATE), Read(answer, INPUT_KEY_GAME_ENEMY_DAMAGE_BUF_RATE));
    }

    /// <summary>After a match nobody keeps what it gave him.</summary>
    public static void BuffReset()
    {
        _playerHPBuffRatio = _playerDamageBuffRatio = _opponentHPBuffRatio = _opponentDamageBuffRatio = 1;
        foreach (var boxer in new[] { GameManager.player, GameManager.enemy })
            boxer.OrNull()?.statSystem?.GetTable<InGameBuffStatTable>()?.Reset();
    }

    /// <summary>How much harder a side hits.</summary>
    public static float GetDamageRate(bool isPlayer) => isPlayer ? _playerDamageBuffRatio : _opponentDamageBuffRatio;

    /// <summary>How much more health a side has.</summary>
    public static float GetHPRate(bool isPlayer) => isPlayer ? _playerHPBuffRatio : _opponentHPBuffRatio;

    /// <summary>20 stands for 1.2.</summary>
    static float Read(JsonData answer, string key) => (answer.ToObject<int>(key) + 100) * 0.01f;
}

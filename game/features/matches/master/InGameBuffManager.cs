namespace Game.Features.Matches.Master;

/// <summary>Rates that the server gives both boxers for a match of the master league.</summary>
public static class InGameBuffManager
{
    static float _player = 1, _opponent = 1;

    /// <summary>Reads the answer to the match's start; what it leaves out stays as it is.</summary>
    public static void SetValue(JsonData answer) => (_player, _opponent) = (Read(answer, "GAME_DAMAGE_BUF_RATE"), Read(answer, "GAME_ENEMY_DAMAGE_BUF_RATE"));

    public static float GetDamageRate(bool isPlayer) => isPlayer ? _player : _opponent;

    /// <summary>20 stands for 1.2.</summary>
    static float Read(JsonData answer, string key) => (answer.ToObject<int>(key) + 100) * 0.01f;
}

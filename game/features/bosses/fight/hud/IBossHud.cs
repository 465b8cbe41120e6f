namespace Game.Features.Bosses.Fight.Hud;

/// <summary>What a fight against a boss tells its panel besides.</summary>
public interface IBossHud
{
    /// <summary>One boxer of the player, or one phase of the boss, is over.</summary>
    void OnCharacterDown(Character sender);

    /// <summary>While a scene plays, gauges and buttons are out of its way.</summary>
    void OnScene(bool isPlaying);

    /// <summary>A prompt is over, whatever came of it.</summary>
    void OnPromptOver(int id);
}

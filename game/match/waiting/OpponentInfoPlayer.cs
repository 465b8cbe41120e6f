namespace Game.Match.Waiting;

/// <summary>The player's own side.</summary>
public sealed class OpponentInfoPlayer : UIBoxerInfoBase
{
    protected override OpponentType type => OpponentType.Player;

    protected override BasePlayerData? owner => GameManager.match?.GetCorner(isPlayer: true).owner ?? AccountDataManager.UserData;
}

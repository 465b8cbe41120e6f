namespace Game.Features.Matches.Rival;

/// <summary>A match of a cycle; or all of one boxer, added up.</summary>
public sealed class RivalLeagueBattleInfoViewModel(RivalLeagueBattleInfo info)
{
    public int TargetID => info.target_id;
    public int UseCharacterID => info.character_id;
    public bool IsWin => info.win;
    public long GetScore => info.get_score;

    /// <summary>Of a boxer: his matches, and what they scored.</summary>
    public int SameCharacterUseCount { get; private set; }
    public long TotalGetScore { get; private set; }

    public void AddCharacterUseCount() => SameCharacterUseCount++;

    public void AddScore(int score) => TotalGetScore += score;
}

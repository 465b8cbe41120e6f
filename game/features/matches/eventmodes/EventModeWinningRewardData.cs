namespace Game.Features.Matches.Eventmodes;

/// <summary>What a victory on a stage pays, once.</summary>
public sealed class EventModeWinningRewardData(EventMode_WinningRewardInfo row)
{
    public int Index => row.EventMode_Winning_RewardIdx;

    public int PackageID => row.Reward_PackageID;

    /// <summary>The latest round in which the victory may come.</summary>
    public int WinningCondition => row.Winning_Condition;

    public int StageNumber_InGroup => row.StageNumber_InGroup;

    public bool IsRewarded { get; private set; }

    /// <summary>It was won, and the player has not taken it yet.</summary>
    public bool IsWaiting { get; private set; }

    public void SetReward(bool isWaiting) => (IsRewarded, IsWaiting) = (!isWaiting, isWaiting);
}

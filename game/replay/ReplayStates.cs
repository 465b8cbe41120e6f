namespace Game.Replay;

/// <summary>What a boxer's rage gauge does.</summary>
public enum ReplayGaugeState { Idle = 0, Increase = 1, Decrease = 2 }

/// <summary>Whether defence comes back.</summary>
public enum ReplayRecoveryState { Inactive = 0, Active = 1 }

/// <summary>What health does while a boxer is down.</summary>
public enum ReplayDownState { Idle = 0, Increase = 1, Decrease = 2, Deduction = 3 }

namespace Rules.Matches.Master;

/// <summary>The side that a boxer of the master league fights for.</summary>
public enum eTeamType
{
    None, ATTACK, DEFENCE, MAX,
}

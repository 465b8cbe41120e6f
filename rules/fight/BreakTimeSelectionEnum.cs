namespace Rules.Fight;

/// <summary>What a player can choose in the break between two rounds.</summary>
public enum BreakTimeSelectionEnum
{
    None, DownHealthRecovery, KoHealthRecovery, RageGauseRise, KoProphecy, DefenseDrink,
}

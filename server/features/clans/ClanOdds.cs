namespace Server.Features.Clans;

/// <summary>How an attack goes that nobody fights with his own hands, and that nobody can watch.</summary>
static class ClanOdds
{
    /// <summary>How much a difference in strength decides, and what a wound is worth.</summary>
    const double Steepness = 16, Wound = 3;

    /// <param name="health">Of the defender, in percent.</param>
    /// <returns>Whether he fell, in which round, and what he has left.</returns>
    public static (bool IsWon, int Round, int Health) Decide(long attacker, long defender, int health)
    {
        var edge = Steepness * Math.Log(StrengthOf(attacker) / StrengthOf(defender)) + Wound * (1 - health / 100.0);
        var chance = 1 / (1 + Math.Exp(-edge));
        if (!Chance.Hits(Math.Clamp(chance, 0.01, 0.97)))
            return (false, 3, Math.Max(1, health * Chance.Next(35, 90) / 100));

        // The clearer it was, the sooner it was over.
        return (true, Chance.Hits(0.5 * chance) ? 1 : Chance.Hits(0.6) ? 2 : 3, 0);
    }

    /// <summary>How long the rounds of such an attack were.</summary>
    public static int SecondsOf(bool isWon, int round)
    {
        var seconds = (int)ConstantTable.Instance[ConstantsType.RoundTime];
        return isWon ? (round - 1) * seconds + Chance.Next(seconds / 4, seconds) : round * seconds;
    }

    static double StrengthOf(long starPoints) => 1 + 0.05 * People.LevelOfStarPoints(starPoints);
}

namespace Rules.Clans;

/// <summary>The sponsors that a clan can rise with.</summary>
public enum ClanSponsorType
{
    ALL = 100, QVRA, StingBee, WideStep, SharkJaw, MegaPunch, Omega,
}

public static class ClanSponsorTypeExtensions
{
    /// <summary>The text with his name. Two of them sponsor nobody but clans.</summary>
    public static string NameKey(this ClanSponsorType sponsor) =>
        sponsor is ClanSponsorType.QVRA or ClanSponsorType.Omega ? $"Clan_Sponsor_{sponsor}" : $"Sponsor_{sponsor}_Name";
}

namespace Rules.Clans;

/// <summary>The sponsors that a clan can rise with.</summary>
public enum ClanSponsorType
{
    ALL = 100, QVRA, StingBee, WideStep, SharkJaw, MegaPunch, Omega,
}

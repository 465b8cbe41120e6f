namespace Rules.Modes;

/// <summary>How the server files a match.</summary>
public enum eModeType
{
    CHALLENGE_MODE, REVENGE_MODE, RANKER_MODE, SOCIAL_MODE, CLANWAR_MODE, GROUP_MODE, CHALLENGE_DAMAGE_HACK, KNOUT_DAMAGE_HACK, KNOUT_GEAR_HACK,
    RIVAL_MODE, MASTER_MODE,
}

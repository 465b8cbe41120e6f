namespace Game.Features.Missions;

/// <summary>
/// The moments at which a feature may ask for a look by itself. None needs to: <see cref="Deeds"/> finds out what a deed can have moved.
/// </summary>
public sealed partial class AchievementManager
{
    public static void OnKOMatchWin() => LookAfter(isWin: true, eUpdateType.KnockOutWin);

    /// <summary>The next result tells only what its own match brought.</summary>
    public static void OnArcadeAutoReceiveClear()
    {
        if (available)
            instance.arcadeAutoReceive.Clear();
    }

    public static void OnTagMatchUpdate() => Look(eUpdateType.TagMatch, eUpdateType.TagMatchWin);

    public static void OnRefreshMasterMatch() => Look(eUpdateType.RivalAndMasterMatch);

    public static void OnRefreshItem() => Look(eUpdateType.Item);

    public static void OnTrainingStats() => Look(eUpdateType.TrainingStat);

    public static void OnTrainingStageMission() => Look(eUpdateType.TrainingStage);

    public static void OnInviteFriend() => Look(eUpdateType.Invite);

    public static void OnSuperichUpdate() => Look(eUpdateType.SuperRich);

    public static void OnSuperrichStaff() => Look(eUpdateType.Staff);

    public static void OnClanChat() => Look(eUpdateType.ClanChat);

    public static void OnClanDonation() => Look(eUpdateType.ClanDonation);

    public static void OnMasteryEquip() => Look(eUpdateType.Mastery);

    public static void OnCostumeLevel() => Look(eUpdateType.Costume);

    public static void OnGearSell() => Look(eUpdateType.GearSell);

    /// <summary>The player has new stars in the side stories.</summary>
    public static void SubstoryMissionCheck() => Look(eUpdateType.SubstoryChapterTotalMission, eUpdateType.SubstoryStageMissionClear);

    public static void OnSubStoryTargetClear() => Look(eUpdateType.SubStoryTargetStageClear);

    public static void OnRefreshClan() => Look(eUpdateType.Clan);

    /// <summary>Looks at some kinds, each once. Without a player there is nothing to look at.</summary>
    internal static void Look(params IEnumerable<eUpdateType> kinds)
    {
        if (!available)
            return;
        foreach (var kind in kinds.Distinct())
            instance.UpdateProgress(kind);
    }

    static void LookAfter(bool isWin, eUpdateType kind)
    {
        if (GameManager.isPlayerWin == isWin)
            Look(kind);
    }
}

namespace Game.Features.Missions;

/// <summary>
/// The moments at which the player may have moved some achievements: <see cref="Deeds"/> knows them after each request and match. What a feature
/// learns without one of those, it tells here itself.
/// </summary>
public sealed partial class AchievementManager
{
    public static void OnMatchEnd(MatchType type) => Look(type switch
    {
        MatchType.ARCADE => eUpdateType.ArcadeMatch,
        // A series for the next tier is one of the league, and moves the same.
        MatchType.CHALLENGER or MatchType.LEAGUEUP => eUpdateType.ChallengerMatch,
        MatchType.REVENGE => eUpdateType.RevengeMatch,
        MatchType.RANKER => eUpdateType.RankerMatch,
        MatchType.CLANWAR or MatchType.CLANBATTLE => eUpdateType.Clan,
        MatchType.KNOCKOUT => eUpdateType.KnockOut,
        _ => eUpdateType.Invalid,
    }, eUpdateType.AllMatch);

    public static void OnArcadeMatchWin() => LookAfter(isWin: true, eUpdateType.ArcadeMatchWin);

    public static void OnKOMatchWin() => LookAfter(isWin: true, eUpdateType.KnockOutWin);

    public static void OnLoseGuide() => LookAfter(isWin: false, eUpdateType.LoseGuide);

    /// <summary>The next result tells only what its own match brought.</summary>
    public static void OnArcadeAutoReceiveClear()
    {
        if (available)
            instance.arcadeAutoReceive.Clear();
    }

    public static void OnTagMatchUpdate() => Look(eUpdateType.TagMatch, eUpdateType.TagMatchWin);

    public static void OnRefreshRivalMatch() => Look(eUpdateType.RivalMatch, eUpdateType.RivalAndMasterMatch);

    public static void OnRefreshMasterMatch() => Look(eUpdateType.RivalAndMasterMatch);

    public static void OnRefreshItem() => Look(eUpdateType.Item);

    public static void OnTraining() => Look(eUpdateType.Training);

    public static void OnTrainingStats() => Look(eUpdateType.TrainingStat);

    public static void OnTrainingStageMission() => Look(eUpdateType.TrainingStage);

    public static void OnInviteFriend() => Look(eUpdateType.Invite);

    public static void OnEmployCoach() => Look(eUpdateType.EmployCoach);

    public static void OnSuperichUpdate() => Look(eUpdateType.SuperRich);

    public static void OnSuperrichStaff() => Look(eUpdateType.Staff);

    public static void OnBuyItemKnockOut() => Look(eUpdateType.BuyItemKnockOut);

    public static void OnBuyItemMasterLeague() => Look(eUpdateType.BuyItemMasterLeague);

    public static void OnBuyItemClanShop() => Look(eUpdateType.BuyItemClanShop);

    public static void OnClanChat() => Look(eUpdateType.ClanChat);

    public static void OnClanDonation() => Look(eUpdateType.ClanDonation);

    public static void OnMasteryEquip() => Look(eUpdateType.Mastery);

    public static void OnSponsorLevel() => Look(eUpdateType.Sponsor);

    public static void OnCostumeLevel() => Look(eUpdateType.Costume);

    public static void OnGearSell() => Look(eUpdateType.GearSell);

    public static void OnRefreshBio() => Look(eUpdateType.Bio);

    public static void OnOptionChange() => Look(eUpdateType.OptionChange);

    /// <summary>The player has new stars in the side stories.</summary>
    public static void SubstoryMissionCheck() => Look(eUpdateType.SubstoryChapterTotalMission, eUpdateType.SubstoryStageMissionClear);

    public static void OnSubStoryTargetClear() => Look(eUpdateType.SubStoryTargetStageClear);

    public static void OnLootedGold() => Look(eUpdateType.LootedGold);

    public static void OnEtcUpdate() => Look(eUpdateType.Etc);

    public static void OnRefreshClan() => Look(eUpdateType.Clan);

    public static void OnRefreshSkill() => Look(eUpdateType.Skill);

    public static void OnRefreshSkillTraining() => Look(eUpdateType.SkillTraining);

    public static void OnRewardBox() => Look(eUpdateType.RewardBox);

    public static void OnAlarm() => Look(eUpdateType.Alarm);

    public static void OnAlways() => Look(eUpdateType.Always);

    /// <summary>Without a player there is nothing to look at.</summary>
    static void Look(params ReadOnlySpan<eUpdateType> kinds)
    {
        if (!available)
            return;
        foreach (var kind in kinds)
            instance.UpdateProgress(kind);
    }

    static void LookAfter(bool isWin, eUpdateType kind)
    {
        if (GameManager.isPlayerWin == isWin)
            Look(kind);
    }
}

namespace Game.Features.Clans;

/// <summary>What a badge about clans can tell of.</summary>
[Flags]
public enum eClanNotificationState
{
    None = 0,
    DailyReward = 1,
    DonationReward = 2,
    SeasonReward = 4,

    /// <summary>The player's preset is not whole, he has not seen how a battle ended, or has attacks left.</summary>
    HubPanel_LeagueButton = 8,

    // What his preset for the battle lacks.
    MainPanel_Vehicle = 16,
    MainPanel_Character1 = 32,
    MainPanel_Character2 = 64,
    MainPanel_Character3 = 128,

    /// <summary>Somebody wants to join.</summary>
    ExistWaitUser = 512,
}

/// <summary>A badge that shows while something of the clan waits for the player.</summary>
public sealed class UIClanNotificationIcon : SceneComponent
{
    static readonly List<UIClanNotificationIcon> list = [];

    static readonly (eClanNotificationState State, Func<ClanManager, bool> Check)[] _checks =
    [
        (eClanNotificationState.DailyReward, CheckDailyReward), (eClanNotificationState.DonationReward, CheckDonationReward), (eClanNotificationState.SeasonReward, CheckSeasonReward),
        (eClanNotificationState.HubPanel_LeagueButton, CheckHubPanelLeagueButton), (eClanNotificationState.MainPanel_Vehicle, CheckMainPanelVehicle),
        (eClanNotificationState.MainPanel_Character1, CheckMainPanelCharacter1), (eClanNotificationState.MainPanel_Character2, CheckMainPanelCharacter2),
        (eClanNotificationState.MainPanel_Character3, CheckMainPanelCharacter3), (eClanNotificationState.ExistWaitUser, CheckExistWaitUser),
    ];

    /// <summary>Any of these lights it.</summary>
    public eClanNotificationState checkState;
    public SceneObject rootChildObject = null!;

    /// <summary>Looks anew at everything that waits.</summary>
    public static void Refresh()
    {
        if (!ClanManager.available)
            return;

        var waiting = UpdateCheckResult(ClanManager.instance);
        foreach (var icon in list)
            icon.rootChildObject.active = (waiting & icon.checkState) != 0;
    }

    protected override void Enabled()
    {
        list.Add(this);
        Refresh();
    }

    protected override void Disabled() => list.Remove(this);

    static eClanNotificationState UpdateCheckResult(ClanManager clans) => ContentsUnlock.IsUnlock("Clan")
        ? _checks.Where(check => check.Check(clans)).Aggregate(eClanNotificationState.None, (all, check) => all | check.State)
        : eClanNotificationState.None;

    static bool CheckDailyReward(ClanManager clans) => clans.clanRewardInfo is { HasDailyReward: true };

    static bool CheckDonationReward(ClanManager clans) => clans.clanRewardInfo is { HasDonationReward: true };

    static bool CheckSeasonReward(ClanManager clans) => clans.clanRewardInfo is { HasSeasonReward: true };

    static bool CheckHubPanelLeagueButton(ClanManager clans) => MayFight
        && (clans is { myClanMemberInfo.vehicle_id: < 1, IsAbleChangeDefenceCharacterPreset: true } && HasEnoughBoxers
            || clans.IsShowClanBattleRewardPopup || clans.GetClanBattleMatchRemainTime() > TimeSpan.Zero && clans.MyRemainAttackCount > 0);

    static bool CheckMainPanelVehicle(ClanManager clans) => MayFight && clans.ClanBattlePresetInfo is { vehicle_id: < 1 };

    static bool CheckMainPanelCharacter1(ClanManager clans) => MayFight && clans.ClanBattlePresetInfo is { match_character01_id: < 1 };

    static bool CheckMainPanelCharacter2(ClanManager clans) => MayFight && clans.ClanBattlePresetInfo is { match_character02_id: < 1 };

    static bool CheckMainPanelCharacter3(ClanManager clans) => MayFight && clans.ClanBattlePresetInfo is { match_character03_id: < 1 };

    static bool CheckExistWaitUser(ClanManager clans) => clans.isExistWaitUser;

    /// <summary>Whoever has to hire some first would be reminded for days.</summary>
    static bool HasEnoughBoxers => AccountDataManager.UserData is { CharacterDataDict.Count: >= ClanMatchVersusMember.clan_match_max_count };

    static bool MayFight => GameSceneManager.IsOpen($"{GameSceneType.ClanBattleMain}");
}

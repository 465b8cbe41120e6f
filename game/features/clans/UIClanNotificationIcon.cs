namespace Game.Features.Clans;

/// <summary>What a badge about clans can tell of.</summary>
[Flags]
public enum eClanNotificationState
{
    None = 0,
    DailyReward = 1,
    DonationReward = 2,
    SeasonReward = 4,

    /// <summary>The player has no vehicle, has not seen how a battle ended, or has attacks left.</summary>
    HubPanel_LeagueButton = 8,

    // What his preset for the battle lacks.
    MainPanel_Vehicle = 16,
    MainPanel_Character1 = 32,
    MainPanel_Character2 = 64,
    MainPanel_Character3 = 128,
    MainPanel_ClanBattleInfo = 256,

    /// <summary>Somebody wants to join.</summary>
    ExistWaitUser = 512,
}

/// <summary>A badge that shows while something of the clan waits for the player.</summary>
public sealed class UIClanNotificationIcon : SceneComponent
{
    static readonly List<UIClanNotificationIcon> list = [];

    /// <summary>Any of these lights it.</summary>
    public eClanNotificationState checkState;
    public SceneObject rootChildObject = null!;

    /// <summary>Looks anew at everything that waits.</summary>
    public static void Refresh()
    {
        if (!ClanManager.available)
            return;

        var waiting = ContentsUnlock.IsUnlock("Clan") ? ClanManager.instance.Waiting : eClanNotificationState.None;
        foreach (var icon in list)
            icon.rootChildObject.active = (waiting & icon.checkState) != 0;
    }

    protected override void Enabled()
    {
        list.Add(this);
        Refresh();
    }

    protected override void Disabled() => list.Remove(this);
}

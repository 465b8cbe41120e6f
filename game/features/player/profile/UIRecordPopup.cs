namespace Game.Features.Player.Profile;

/// <summary>What a player has done so far: matches of each kind, and how much of everything he has collected.</summary>
public sealed class UIRecordPopup : UIPopupActivity
{
    public const string NAME = "RecordPopup";

    public static readonly IntentKey<UserProfileData> PROFILEDATA = new();
    public static readonly IntentKey<List<PlayLog>> PLAY_LOG_LIST = new();

    public UIMatchCount total = null!, league = null!, arcade = null!, promoter = null!, defense = null!;
    public UICollected trophy = null!, house = null!, vehicle = null!, staff = null!, bioArchive = null!, costumeCollection = null!;

    public override void OnCreate(Intent it)
    {
        var logs = it.Get(PLAY_LOG_LIST) ?? [];
        total.Show(MatchRecord.Of(logs));
        league.Show(MatchRecord.Of(logs, MatchType.CHALLENGER));
        arcade.Show(MatchRecord.Of(logs, MatchType.ARCADE));
        promoter.Show(MatchRecord.Of(logs, MatchType.PROMOTER));
        defense.Show(MatchRecord.OfDefence(logs));
        if (it.Get(PROFILEDATA) is not { } profile)
            return;

        trophy.Show(TrophiesOf(profile.ACHIEVEMENTS ?? []), 100);
        foreach (var (line, type) in new[] { (house, eSuperRichType.HOUSE), (vehicle, eSuperRichType.VEHICLE), (staff, eSuperRichType.STAFF) })
        {
            var all = SuperRichTable.Instance.GetSuperRichData(type)?.FindAll(row => row.IsActive) ?? [];
            line.Show(all.Count(row => profile.Superrich_Info?.Exists(owned => owned.id == row.Id) == true), all.Count);
        }
        bioArchive.Show(profile.BioLevel, BioGearCollectionTable.Instance.GetAllBioChipBoardData().Values.LastOrDefault()?.ChipBoardLevel ?? 0);
        costumeCollection.Show(profile.COSTUME_COLLECTION_CNT, CostumeCollectionTable.Instance.CollectionCostumeCntLvData.Values.LastOrDefault()?.RequiredCnt ?? 0);
    }

    public override void OnClose()
    {
    }

    /// <summary>How much of all trophies he has won, in percent: each counts as much as the others.</summary>
    static int TrophiesOf(List<AchievementStatus> achievements)
    {
        var rewarded = achievements.Where(status => status.isRewarded).Select(status => status.AchievementID).ToHashSet();
        var shares = AchievementTable.Instance.GetTrophyDataList().ConvertAll(trophy => TrophyCase.GoalsOf(trophy) is { Count: > 0 } goals
            ? Math.Round(goals.Count(goal => rewarded.Contains(goal.AchievementID)) * 100.0 / goals.Count)
            : 0);
        return shares.Count == 0 ? 0 : (int)shares.Average();
    }
}

/// <summary>Matches of one kind.</summary>
public sealed class UIMatchCount : SceneComponent
{
    public UILabelHelper labelWin = null!, labelTotal = null!;

    public void Show(MatchRecord record)
    {
        labelWin.DoRefresh([record.Won]);
        labelTotal.DoRefresh([record.Won + record.Lost]);
    }
}

/// <summary>How much he has of what can be collected.</summary>
public sealed class UICollected : SceneComponent
{
    public UILabelHelper labelPercent = null!;
    public ProgressBar bar = null!;

    public void Show(int count, int all)
    {
        var percent = all <= 0 ? 0 : Math.Clamp(count * 100 / all, 0, 100);
        labelPercent.DoRefresh([percent]);
        bar.value = percent / 100f;
    }
}

namespace Game.Features.Player.Profile;

/// <summary>What a player can collect.</summary>
public enum RecordType { Superrich_All, Superrich_House, Superrich_Vehicle, Superrich_Staff, Trophy, BioArchive, CostumeCollection }

/// <summary>What a player has done so far: matches of each kind, and how much of everything he has collected.</summary>
public sealed class UIRecordPopup : UIPopupActivity
{
    public const string NAME = "RecordPopup";

    /// <summary>By kinds of match.</summary>
    public static readonly IntentKey<Dictionary<MatchType, MatchRecord>> MATCHES = new();
    public static readonly IntentKey<MatchRecord> DEFENCE = new();
    public static readonly IntentKey<Dictionary<RecordType, int>> RECORDS = new();

    Intent _opener = new();

    public MatchCountData[] matches = [];
    public MatchCountData total = null!, defense = null!;

    /// <summary>In the order of <see cref="RecordType"/>.</summary>
    public RecordData[] superrich = [];
    public RecordData trophy = null!, bioArchive = null!, costumeCollection = null!;

    public override void OnCreate(Intent it)
    {
        _opener = it;
        var (won, records) = (it.Get(MATCHES) ?? [], it.Get(RECORDS) ?? []);
        foreach (var entry in matches)
            entry.Show(won.GetValueOrDefault(entry.matchType));
        total.Show(new(won.Values.Sum(record => record.Won), won.Values.Sum(record => record.Lost)));
        defense.Show(it.Get(DEFENCE));

        int[] shares =
        [
            .. Enum.GetValues<eSuperRichType>().Take(superrich.Length - 1).Select(type => RecordData.PercentOf(
                records.GetValueOrDefault(RecordType.Superrich_House + (int)type), SuperRichTable.Instance.GetSuperRichData(type)?.Count(row => row.IsActive) ?? 0)),
        ];
        superrich[0].Show(RecordData.PercentOf(shares.Sum(), 100 * shares.Length));
        for (var i = 0; i < shares.Length; i++)
            superrich[i + 1].Show(shares[i]);

        trophy.Show(RecordData.PercentOf(records.GetValueOrDefault(RecordType.Trophy), 100 * AchievementTable.Instance.GetTrophyDataList().Count));
        bioArchive.Show(RecordData.PercentOf(
            records.GetValueOrDefault(RecordType.BioArchive), BioGearCollectionTable.Instance.GetAllBioChipBoardData().Values.LastOrDefault()?.ChipBoardLevel ?? 0));
        costumeCollection.Show(RecordData.PercentOf(
            records.GetValueOrDefault(RecordType.CostumeCollection), CostumeCollectionTable.Instance.CollectionCostumeCntLvData.Values.LastOrDefault()?.RequiredCnt ?? 0));
    }

    /// <summary>All the numbers behind it.</summary>
    public void OnClickPlayRecord() => UIPopupUtil.ShowPopup(UIProfileRecordPopup.NAME, _opener);
}

/// <summary>Matches of one kind.</summary>
public sealed class MatchCountData : SceneComponent
{
    public MatchType matchType;
    public UILabelHelper labelWin = null!, labelTotal = null!;

    public void Show(MatchRecord record)
    {
        labelWin.DoRefresh([record.Won]);
        labelTotal.DoRefresh([record.Won + record.Lost]);
    }
}

/// <summary>How much he has of what can be collected.</summary>
public sealed class RecordData : SceneComponent
{
    public UILabelHelper labelPercent = null!;
    public ProgressBar bar = null!;

    /// <summary>Of nothing he has nothing.</summary>
    public static int PercentOf(int count, int all) => all <= 0 ? 0 : Math.Clamp((int)(count * 100L / all), 0, 100);

    public void Show(int percent)
    {
        labelPercent.DoRefresh([percent]);
        bar.value = percent / 100f;
    }
}

namespace Rules.Items;

/// <summary>One line of a package.</summary>
public sealed class RewardData
{
    public int PackageID;
    public int RewardID;
    public string RewardType = RewardTypes.REWARD_NONE;
    public int RewardValue;

    // Gear can come with chosen options.
    public long MainOption_ID;
    public long Option1_ID;
    public long Option2_ID;
    public long Option3_ID;
    public long Option4_ID;
    public long Option5_ID;
    public byte Option1_LvIdx;
    public byte Option2_LvIdx;
    public byte Option3_LvIdx;
    public byte Option4_LvIdx;
    public byte Option5_LvIdx;

    public RewardItem ToItem() => new(RewardType, RewardID, RewardValue)
    {
        MainOption_ID = MainOption_ID, Option1_ID = Option1_ID, Option2_ID = Option2_ID,
        Option3_ID = Option3_ID, Option4_ID = Option4_ID, Option5_ID = Option5_ID,
        Option1_LvIdx = Option1_LvIdx, Option2_LvIdx = Option2_LvIdx, Option3_LvIdx = Option3_LvIdx,
        Option4_LvIdx = Option4_LvIdx, Option5_LvIdx = Option5_LvIdx,
    };
}

/// <summary>How a kind of reward looks from a certain amount on.</summary>
public sealed class RewardIconData
{
    public string rewardType = "";
    public string iconName = "";
    public int iconValue;
    public string? descId;
    public int sortNum;
}

/// <summary>A package that is shown by a picture of its own instead of its contents.</summary>
public sealed class PackageCustomGuideData
{
    public int PackageID;
    public string BgImageName = "";
    public string MainIconImageName = "";
    public string SubIcon1ImageName = "";
    public string TopCenterStringID = "";
    public string TopRightStringID = "";
    public string BottomCenter1StringID = "";
    public string BottomCenter2StringID = "";
    public string BottomLeftStringID = "";
}

public sealed class RewardContainer : TableContainer
{
    [Rows("Reward")] public List<RewardData> items = [];
    [Rows("RewardIcon")] public List<RewardIconData> icons = [];
    [Rows("PackageCustomGuide")] public List<PackageCustomGuideData> guides = [];
}

/// <summary>What each package contains, and how rewards look.</summary>
public sealed class RewardTable : BaseTable<int, List<RewardItem>, RewardContainer, RewardTable>
{
    readonly Dictionary<int, PackageCustomGuideData> _guides = [];
    ILookup<string, RewardIconData> _icons = Enumerable.Empty<RewardIconData>().ToLookup(icon => icon.rewardType);

    /// <summary>Where the answer to a login has the corrections.</summary>
    public const string INTENT_KEY_UPDATE_LIST = "WEB_CRM_REWARD_LIST";

    /// <summary>Each takes the place of the same thing in its package, or comes to it.</summary>
    public void UpdateTable(List<RewardInfo>? infoList)
    {
        foreach (var info in infoList ?? [])
        {
            var package = Items.GetOrAdd(info.PackageID);
            var place = package.FindIndex(reward => reward.TYPE == info.RewardType && reward.ID == info.RewardID);
            var reward = new RewardItem(info.RewardType, info.RewardID, info.RewardValue);
            if (place >= 0)
                package[place] = reward;
            else
                package.Add(reward);
        }
    }

    /// <summary>The contents of a package, shared by all callers; none when it does not exist.</summary>
    public List<RewardItem>? GetPackageItem(int packageId) => Get(packageId);

    /// <summary>The icon of a kind of reward: the one for the greatest amount that is reached.</summary>
    public string? GetIconData(string type, int value) =>
        (_icons[type].LastOrDefault(icon => icon.iconValue <= value) ?? _icons[type].FirstOrDefault())?.iconName;

    public string? GetDescId(string type) => _icons[type].FirstOrDefault()?.descId;

    /// <summary>Where a kind of reward stands in a list; unknown ones stand last.</summary>
    public int GetSortNum(string type) => _icons[type].FirstOrDefault()?.sortNum ?? int.MaxValue;

    /// <summary>Whether a package has a picture of its own, which is handed on first.</summary>
    public bool GetCustomGuideData(int packageId, Action<PackageCustomGuideData>? onSuccess = null)
    {
        if (!_guides.TryGetValue(packageId, out var guide))
            return false;

        onSuccess?.Invoke(guide);
        return true;
    }

    public override void Release()
    {
        base.Release();
        _guides.Clear();
        _icons = Enumerable.Empty<RewardIconData>().ToLookup(icon => icon.rewardType);
    }

    protected override bool Build(StringBuilder message, RewardContainer container, bool checkValidity)
    {
        foreach (var row in container.items)
            Items.GetOrAdd(row.PackageID).Add(row.ToItem());

        _icons = container.icons.ToLookup(icon => icon.rewardType);
        foreach (var guide in container.guides)
        {
            if (!_guides.TryAdd(guide.PackageID, guide))
                return Fail(message, $"Duplicate guide of package {guide.PackageID}");
        }

        return Succeed(message, Items.Count);
    }
}

namespace Game.Features.Training.Sponsors;

/// <summary>One of the sponsors, to choose from.</summary>
public sealed class UISponsorCard : SceneComponent
{
    Action? _onClick;

    public UISprite _brand = null!;
    public UILabel _what = null!;
    public ProgressBar _bar = null!;
    public SceneObject _chosen = null!, _worn = null!;

    public void Show(VipData row, PlayerVip vip, int current, int worn, Action<int> onClick)
    {
        _brand.SetSprite(row.Icon);
        _what.text = StringTable.Instance.Format("Common_Level", vip.GetLevel(row.VIPID)) ?? "";
        _bar.value = Math.Min(1, vip.GetExp(row.VIPID) / (float)SponsorManager.NeededFor(row.VIPID, vip));
        (_chosen.active, _worn.active, _onClick) = (row.VIPID == current, row.VIPID == worn, () => onClick(row.VIPID));
    }

    public void OnClickRow() => _onClick?.Invoke();
}

/// <summary>Something that impresses a sponsor: what counts how much, and where it is done.</summary>
public sealed class UISponsorWay : SceneComponent
{
    static readonly Dictionary<int, eCaseType[]> _casesOf = new()
    {
        [1] = [eCaseType.ACQUISITION_GEAR_FIRST, eCaseType.ACQUISITION_GEAR],
        [2] = [eCaseType.MANAGEMENT_GEARGRADEUP, eCaseType.MANAGEMENT_GEARLVUP, eCaseType.MANAGEMENT_OPTIONCHANGE],
        [3] = [eCaseType.GAME_PLAY_GROUPMATCH],
        [4] = [eCaseType.DISPOSAL_SELL, eCaseType.DISPOSAL_DISMANTLE],
    };

    VipExpTypeData? _way;

    public UISprite _icon = null!;
    public UILabel _name = null!, _cases = null!;

    public void Show(VipData sponsor, VipExpTypeData? way)
    {
        (_way, sceneObject.active) = (way, way != null);
        if (way == null)
            return;

        _icon.SetSprite(way.TypeIcon);
        _name.text = StringTable.Instance.GetItem(way.TypeDesc);
        _cases.text = string.Join("   ", _casesOf[way.ExpTypeID].Select(type => StringTable.Instance.Format($"Sponsor_Case_{type}", VipTable.Instance.GetExpCaseValue(sponsor.SetCaseID, type))));
    }

    public void OnClickGo() => DestinationTractionDataManager.instance.DoGuide(_way!.SetDestinationTractionID);
}

/// <summary>What a sponsor gives for a level, or again and again after the last.</summary>
public sealed class UISponsorGift : SceneComponent
{
    public UILabel _level = null!;
    public UIRewardRow _rewards = null!;
    public SceneObject _taken = null!;

    /// <param name="level">0 for the gifts after the last level.</param>
    public void Show(int level, int package, int reached)
    {
        _level.text = level > 0 ? StringTable.Instance.Format("Common_Level", level) ?? "" : StringTable.Instance.GetItem("Scene_Sponsor_Further");
        _rewards.Show(RewardTable.Instance.GetPackageItem(package));
        _taken.active = level > 0 && reached >= level;
    }
}

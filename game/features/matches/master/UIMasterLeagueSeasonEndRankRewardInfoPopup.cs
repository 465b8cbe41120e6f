namespace Game.Features.Matches.Master;

/// <summary>The frames for a season's best, and what they do.</summary>
public sealed class UIMasterLeagueSeasonEndRankRewardInfoPopup : UIPopupActivity
{
    public const string NAME = "MasterLeagueSeasonEndRankRewardInfoPopup";

    public UIRecyclingScrollView _scrollView = null!;

    public static void Show() => UIPopupUtil.ShowPopup(NAME);

    public override void OnCreate(Intent it)
    {
        var viewModelList = new List<UIMasterLeagueSeasonEndRankRewardInfoPopupViewModel>();
        foreach (var row in MasterLeagueRewardTable.Instance.MasterLeagueSeasonEndRankerRewardDataList)
            viewModelList.Add(new(row, viewModelList.Count == 0 ? 1 : viewModelList[^1].RankRangeEnd + 1));
        _scrollView.Initialization(viewModelList.Count, (item, index) => item.GetComponent<UIMasterLeagueSeasonEndRankListItem>()?.Set(viewModelList[index]));
    }
}

/// <summary>A frame of the league, and the places that get it.</summary>
public sealed class UIMasterLeagueSeasonEndRankRewardInfoPopupViewModel
{
    /// <param name="first">The place after those of the row before.</param>
    public UIMasterLeagueSeasonEndRankRewardInfoPopupViewModel(MasterLeagueSeasonEndRankerRewardData data, int first)
    {
        (RankRangeStart, RankRangeEnd) = (first, data.RankRange);
        var frame = (RewardTable.Instance.GetPackageItem(data.PackageID) ?? []).Select(reward => ProfileFrameTable.Instance.GetProfileFrameData(reward.ID)).FirstOrDefault(found => found != null);
        if (frame == null)
            return;

        (FrameImageName, FrameName) = (frame.ProfileFrameImg, StringTable.Instance.GetItem(frame.ProfileFrameName));
        EffectDescription = string.Join("\n", (ProfileFrameTable.Instance.GetForceGroupDataList(frame.ForceGroupID) ?? [])
            .Select(force => StringTable.Instance.Format(force.ForceTypeTooltipDesc, force.ForceTypeParameter1)));
    }

    public int RankRangeStart { get; }
    public int RankRangeEnd { get; }
    public string FrameImageName { get; } = "";
    public string FrameName { get; } = "";
    public string EffectDescription { get; } = "";
}

/// <summary>One of them.</summary>
public sealed class UIMasterLeagueSeasonEndRankListItem : SceneComponent
{
    public UILabel _rank = null!, _frameName = null!, _effectDesc = null!;
    public UISprite _frameImage = null!;

    /// <summary>The champion has a ground of his own.</summary>
    public SceneObject _first = null!;

    public void Set(UIMasterLeagueSeasonEndRankRewardInfoPopupViewModel vm)
    {
        _first.active = vm.RankRangeEnd == 1;
        _rank.text = UIRivalLeagueGradeInfoPopup.Places(vm.RankRangeStart, vm.RankRangeEnd);
        _frameImage.SetSprite(vm.FrameImageName);
        (_frameName.text, _effectDesc.text) = (vm.FrameName, vm.EffectDescription);
    }
}

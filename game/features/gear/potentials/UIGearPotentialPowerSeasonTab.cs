namespace Game.Features.Gear.Potentials;

/// <summary>What the season brings, and how long; on its tab the sets that it favours.</summary>
public sealed class UIGearPotentialPowerSeasonTab : SceneComponent
{
    const string SEASON_TIP_TITLE = "Popup_GearPotentialPowerSeasson_Help_Title", SEASON_TIP_DESC = "Popup_GearPotentialPowerSeasson_Help_Desc";

    List<int> _gearSeasonMissionGroupIdList = [];
    Action? _onChoose;

    /// <summary>Shows only while the tab does.</summary>
    public SceneObject _seasonState = null!;

    /// <summary>Shows as long as there is a season.</summary>
    public SceneObject _seasonInfo = null!;
    public UILabel _seasonSetTitle = null!, _seasonSetSubTitle = null!;
    public UIRecyclingScrollView _scrollView_Season = null!;
    public UIRemainTime _seasonRemainTime = null!;
    public UISprite _benefitIcon1 = null!, _benefitIcon2 = null!, _benefitIcon3 = null!;
    public UILabelHelper _benefitDsc1 = null!, _benefitDsc3 = null!;

    [Runtime] public PotentialChoice choice { get; private set; }

    public void InitValues(Action OnFinishSeasonSetEvent, Action onChoose)
    {
        var season = GearSeasonManager.instance;
        _onChoose = onChoose;
        _seasonInfo.active = season.IsGearPotentialPowerSeasonOn;
        if (season is not { IsGearPotentialPowerSeasonOn: true, GearPotentialPowerSeasonData: { } row })
            return;

        _seasonSetTitle.SetTextWithId(row.TitleText);
        _seasonSetSubTitle.SetTextWithId(row.DescText);
        _benefitIcon1.SetSprite(GearSeasonManager.ICON_POTENTIALSEASON_BENEFIT1);
        _benefitDsc1.DoRefresh([row.SeasonGearExpUp]);
        _benefitIcon2.SetSprite(GearSeasonManager.ICON_POTENTIALSEASON_BENEFIT2);
        _benefitIcon3.SetSprite(GearSeasonManager.ICON_POTENTIALSEASON_BENEFIT3);
        _benefitDsc3.DoRefresh([row.SeasonGearUnlockLevelDown]);
        _seasonRemainTime.Finished -= OnFinishSeasonSetEvent;
        _seasonRemainTime.Finished += OnFinishSeasonSetEvent;
        _seasonRemainTime.Set(row.EndDate);
    }

    /// <param name="focusingGroupID">The set to begin with; 0 for one that has a potential ready.</param>
    public void RefreshData(int focusingGroupID, bool isActionCalledBack)
    {
        if (isActionCalledBack)
            _scrollView_Season.RefreshAll();
        else
            RefreshGearPotentialSeasonSetItemList([.. GearSeasonManager.instance.GearSeasonMissionGroups.Select(group => group.GearSeasonMissionGroupID)], focusingGroupID);
    }

    public void OnClickSeasonTipButton() => UIPopupUtil.ShowCommonPopupWithStringID(SEASON_TIP_TITLE, SEASON_TIP_DESC, isOK: true, null);

    void RefreshGearPotentialSeasonSetItemList(List<int> missionGroupIdList, int focusingGroupID)
    {
        _gearSeasonMissionGroupIdList = missionGroupIdList;
        choice = PotentialChoice.First(missionGroupIdList.Select(id => GearSeasonManager.instance.GetSeasonMissionGroup(id)!.GearPotentialPowerGroupID), focusingGroupID);
        _scrollView_Season.Initialization(missionGroupIdList.Count, InitGearPotentialSeasonSetLitItem);
    }

    void InitGearPotentialSeasonSetLitItem(UIRecyclingListItem entry, int index) =>
        entry.GetComponent<UIGearPotentialListItem>()?.SetSeasonPotentialListItem(_gearSeasonMissionGroupIdList[index], choice, chosen =>
        {
            choice = chosen;
            _onChoose?.Invoke();
        });
}

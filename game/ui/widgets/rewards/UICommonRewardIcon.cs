namespace Game.UI.Widgets.Rewards;

// UICommonRewardIcon.cs            what it is given, and which view that lights
//                   .Items.cs      pieces that players own: gear, clothes, materials, bio gear
//                   .Profiles.cs   pictures, frames, names and shows
//                   .Labels.cs     counts and captions
//                   .Room.cs       where picture and numbers stand, on small tiles too

/// <summary>
/// Shows a reward of any kind. Each call first puts all parts back, then lights the view that suits: goods with a count, a piece on the
/// ground of its grade, or something for the profile. A part that the template lacks is left out.
/// </summary>
public partial class UICommonRewardIcon : SceneComponent
{
    /// <summary>How a reward is shown.</summary>
    public enum eRewardExpressionType
    {
        UNKNOWN,

        /// <summary>An amount of goods.</summary>
        TYPE_1,

        /// <summary>Boxes.</summary>
        TYPE_2,

        /// <summary>Something for the profile.</summary>
        TYPE_3,

        /// <summary>Equipment.</summary>
        TYPE_4,
    }

    const string CountKey = "Common_DivisionReward_FinishRewardCnt", EmptySlot = "iconslot_Else";

    static readonly HashSet<string> _goods =
    [
        RewardTypes.REWARD_GOLD, RewardTypes.REWARD_CASH, RewardTypes.REWARD_SCOIN, RewardTypes.REWARD_STAT_LEVEL_UP, RewardTypes.REWARD_BOSS_BATTLE_TICKET,
        RewardTypes.REWARD_SKILL, RewardTypes.REWARD_GYM_POINT, RewardTypes.REWARD_AP, RewardTypes.SEASONEXP,
    ];

    public SceneObject? _hidedIcon, _newMark, _commonReward, _commonObject, _gearObject, _ownedObject;
    public UISprite? _rewardSprite, _rewardBack;
    public UILabel? _rewardText;
    public UIToggle? toggleCommon;
    public UIDuplicateOverlay? duplicateOverlay;
    public UICostumeDependencyIcon? costumeDependencyIcon;
    public UIWidgetStyleController? styleRarity;
    public UIGearGainFx? _sponsorFx;

    /// <summary>The item that shows, for whoever handles a click.</summary>
    [Runtime] public GameItemData? CurrentGameItemData { get; protected set; }

    [Runtime]
    protected bool IsCommonReward
    {
        get => toggleCommon is { value: true };
        set
        {
            toggleCommon?.value = value;
            toggleCommon?.sceneObject.active = true;
        }
    }

    /// <summary>Shows the first of them.</summary>
    public void Init(List<RewardItem>? rewardList)
    {
        HideAll();
        if (rewardList is { Count: > 0 })
            Set(rewardList, true);
    }

    /// <summary>The plain view of a reward; boxes with their number.</summary>
    public void Init(RewardItem reward, int boxCount)
    {
        HideAll();
        if (reward.TYPE == RewardTypes.REWARD_BOX)
            ShowBox(reward.ID, boxCount);
        SetCommon(reward);
    }

    /// <summary>Something that the player has just received.</summary>
    /// <param name="showNew">With the mark of new things; else it tells what came in place of a piece that he had.</param>
    public void Init(GameItemReward reward, bool showNew, bool showPremiumFx)
    {
        HideAll();
        _hidedIcon?.active = reward.OriginalItemId != 0 && CostumeItemTable.Instance.Get(reward.OriginalItemId) is { intrudeParts: not 0 };
        Set(reward, true, true, 1);

        _sponsorFx?.Hide();
        if (showPremiumFx && GameItemTable.Instance.GetItemData(reward.ID) is GearItemData { category: GameItemCategory.GEAR } gear)
            _sponsorFx?.Show(gear);

        _newMark?.active = showNew;
        if (showNew && _newMark != null)
            Tweens.RestartAll(_newMark);
        if (showNew || _newMark == null)
            return;

        var id = PerformanceCoordinationManager.Instance.IsPerformanceCoordinationItem(reward.OriginalItemId) ? reward.OriginalItemId : reward.ID;
        if (ExchangeRewardTable.Instance.GetExchangeReward(id) is { } exchange)
            duplicateOverlay?.Show(exchange.ExchangeRewardType, exchange.ExchangeRewardValue);
        else if (ItemTable.Instance.Get(id)?.thirdPartyData is GameItemCategory.PROFILE or >= GameItemCategory.FRAME and <= GameItemCategory.GLOVE_COSTUME)
            duplicateOverlay?.ShowOnlyOwned();
    }

    public void Set(RewardItem? reward, bool isBackgroundOn, bool isDependancyIconVisible, int boxCount)
    {
        HideAll();
        if (reward == null)
            return;

        _basicLabelRarity?.sceneObject.active = true;
        Show(reward, isBackgroundOn, isDependancyIconVisible, boxCount);
        if (reward.TYPE == RewardTypes.REWARD_ITEM && boxCount > 1 && GameItemTable.Instance.GetItemData(reward.ID)?.category == GameItemCategory.GEAR)
            ShowMaterialCount(boxCount);
    }

    /// <summary>The first of them; boxes are counted over the whole list.</summary>
    public void Set(List<RewardItem>? rewards, bool isBackgroundOn)
    {
        if (rewards is not { Count: > 0 })
            return;
        var first = rewards[0];
        Show(first, isBackgroundOn, true, ColRewardItemCount(rewards, first.TYPE, first.ID));
    }

    /// <summary>A package as one icon.</summary>
    public void SetPackage(int packageID)
    {
        if (RewardTable.Instance.GetCustomGuideData(packageID, SetByCustomGuide) || RewardTable.Instance.GetPackageItem(packageID) is not { Count: > 0 } rewards)
            return;

        var count = rewards.Where(reward => reward.ID == rewards[0].ID).Sum(reward => reward.VALUE);
        Init(rewards[0], count);
        Set(rewards[0], true, true, count);
        ShowMore(rewards);
    }

    /// <summary>How many other things come with the one that shows.</summary>
    public void ShowMore(IEnumerable<RewardItem> rewards)
    {
        var others = rewards.DistinctBy(reward => (reward.TYPE, reward.ID)).Count() - 1;
        _moreText?.DoRefresh([others]);
        ShowLabel(_moreText, others > 0);

        // Both lie at the upper edge.
        if (others > 0)
            ShowLabel(_commonType, false);
    }

    /// <summary>Any picture with a text in the place of the count.</summary>
    public void SetDummyCommonItem(string spriteName, string rewardText, bool isBackgroundOn)
    {
        HideAll();
        ShowLabel(countText, true);
        countText?.DoRefresh([rewardText]);
        _rewardSprite.SetSprite(spriteName);
        LightCommon();
    }

    /// <summary>For the large picture of a view of details: no texts and no counts.</summary>
    public void SetDetailViewStyle()
    {
        _rewardText?.text = "";
        _profileLabel?.text = "";
        _profileIcon?.SetColliserState(false);
        _commonReward?.active = true;
        _materialCountObject?.active = false;
        HideCounts();
        gearUI?.sceneObject.active = false;
    }

    public void ShowDuplicateExchangeReward(GameItemReward? data)
    {
        if (data != null)
            duplicateOverlay?.Show(data);
    }

    public void ShowDuplicatePreview() => _ownedObject?.active = true;

    protected eRewardExpressionType FindRewardItemExpressionType(RewardItem reward) => FindRewardItemExpressionType(reward.TYPE, reward.ID);

    protected eRewardExpressionType FindRewardItemExpressionType(string rewardType, int itemID) => rewardType switch
    {
        _ when _goods.Contains(rewardType) => eRewardExpressionType.TYPE_1,
        RewardTypes.REWARD_BOX or RewardTypes.REWARD_GEAR_SELECT => eRewardExpressionType.TYPE_2,
        RewardTypes.REWARD_PROFILE => eRewardExpressionType.TYPE_3,
        RewardTypes.REWARD_BIO => eRewardExpressionType.TYPE_4,
        RewardTypes.REWARD_ITEM => ConvertRewardItemToExpressionType(itemID),
        _ => eRewardExpressionType.UNKNOWN,
    };

    protected eRewardExpressionType ConvertRewardItemToExpressionType(int itemID)
    {
        if (GameItemTable.Instance.GetItemData(itemID) is { } row)
            return row.category switch
            {
                GameItemCategory.CONSUME => eRewardExpressionType.TYPE_1,
                GameItemCategory.COSTUME or GameItemCategory.GEAR or GameItemCategory.MATERIAL or GameItemCategory.BIO_GEAR => eRewardExpressionType.TYPE_4,
                GameItemCategory.GLOVE_COSTUME => eRewardExpressionType.UNKNOWN,
                _ => eRewardExpressionType.TYPE_3,
            };

        return ProfileFrameItemTable.Instance.Exists(itemID) || ProfileNicknameItemTable.Instance.Exists(itemID)
            || PerformanceCoordinationManager.Instance.IsPerformanceCoordinationItem(itemID) ? eRewardExpressionType.TYPE_3 : eRewardExpressionType.UNKNOWN;
    }

    /// <summary>The plain view: a picture, and a text where there is room for one.</summary>
    protected void SetCommon(RewardItem reward)
    {
        _rewardText?.text = reward.GetDesc();
        _rewardSprite.SetSprite(reward.GetIconName());
        LightCommon();
    }

    /// <summary>A package with a picture of its own.</summary>
    protected void SetByCustomGuide(PackageCustomGuideData guide)
    {
        HideAll();
        if (guide.BgImageName.Length > 0)
            _rewardBack?.sceneObject.active = _rewardBack.SetSprite(guide.BgImageName);
        if (guide.MainIconImageName.Length > 0)
            _rewardSprite?.sceneObject.active = _rewardSprite.SetSprite(guide.MainIconImageName);
        if (guide.SubIcon1ImageName.Length > 0)
            costumeDependencyIcon?.SetIcon(guide.SubIcon1ImageName);

        ShowGuideText(_commonType, guide.TopCenterStringID, _commonObject);
        ShowGuideText(_componentCountText, guide.TopRightStringID, _commonObject);
        ShowGuideText(countText, guide.BottomCenter1StringID, _commonObject);
        ShowGuideText(_basicLabelRarity, guide.BottomCenter2StringID, _gearObject);
        if (guide.BottomCenter2StringID.Length > 0)
            _basicLabelRarity?.GetFirstLabel(label => label.color = Color.white);
        ShowGuideText(materialUI?.MaterialItemCount, guide.BottomLeftStringID, _gearObject);
        if (guide.BottomLeftStringID.Length > 0)
            _materialCountObject?.active = true;
    }

    /// <summary>Puts all parts back. The marks of new things and the two groups stay as they are.</summary>
    void HideAll()
    {
        duplicateOverlay?.Hide();
        costumeDependencyIcon?.Hide();
        _charIcon?.Hide();
        _hidedIcon?.active = false;
        HideCounts();
        _profileObject?.active = false;
        _performanceSprite?.sceneObject.active = false;
        _appearanceIcon?.active = false;
        _materialCountObject?.active = false;
        _basicLabelRarity?.sceneObject.active = false;
        ShowLabel(materialUI?.MaterialOptionType, false);
        _ownedObject?.active = false;

        _commonReward?.active = true;
        _rewardSprite?.sceneObject.active = true;
        _rewardBack?.sceneObject.active = true;
        _rewardBack.SetSprite(EmptySlot);
        countText?.StringId = CountKey;
    }

    void Show(RewardItem reward, bool isBackgroundOn, bool isDependancyIconVisible, int boxCount)
    {
        switch (reward.TYPE)
        {
            case RewardTypes.REWARD_ITEM:
                ShowItem(reward, isDependancyIconVisible);
                break;
            case RewardTypes.REWARD_BOX:
                ShowBox(reward.ID, boxCount);
                SetCommon(reward);
                break;
            case RewardTypes.REWARD_PROFILE:
                ShowProfilePicture(reward.ID, isBackgroundOn);
                break;
            case RewardTypes.REWARD_GEAR_SELECT:
                if (GearSelectTable.Instance.GetGearSelectData(reward.ID) is { } choice)
                {
                    _rewardSprite.SetSprite(choice.Image);
                    _rewardText.SetTextWithId(choice.Grade);
                }
                LightCommon();
                SetGearSelectGrade(reward.ID);
                SetGearSelectComponentCount(reward.ID);
                ShowCount(Math.Max(reward.VALUE, boxCount));
                break;
            case RewardTypes.REWARD_PROFILE_FRAME:
                SetProfileFrameItem(ProfileFrameTable.Instance.GetProfileFrameData(reward.ID));
                break;
            case RewardTypes.REWARD_BIO:
                ShowBioGear(reward);
                break;
            default:
                SetCommon(reward);
                SetCountText(reward);
                break;
        }
    }

    void LightCommon()
    {
        _materialCountObject?.active = false;
        styleRarity?.Select(styleRarity.DefaultStyleName);
        _commonObject?.active = true;
        _gearObject?.active = false;
    }
}

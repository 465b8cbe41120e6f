namespace Game.UI.Widgets.Rewards;

public partial class UICommonRewardIcon
{
    const string PictureName = "Common_RewardIcon_ProfileIcon_Name", FrameName = "Common_RewardIcon_ProfileFrame_Name", NickName = "Common_RewardIcon_NickName_Name";

    /// <summary>The view of things for the profile.</summary>
    public SceneObject? _profileObject;
    public UIProfileIcon? _profileIcon;
    public UISprite? _profileSprite, _performanceSprite;
    public UILabel? _profileLabel;
    public UILabelGradient? _profileNickLabel;

    /// <summary>Gloves that are worn, not fought with.</summary>
    public SceneObject? _appearanceIcon;

    public void SetProfileItem(GameItemData? data)
    {
        HideAll();
        if (data is not ProfileItemData picture)
            return;

        CurrentGameItemData = data;
        ShowPicture(picture);
        _rewardText.SetTextWithId(picture.ImgName);
    }

    public void SetProfileFrameItem(ProfileFrameData? frame)
    {
        HideAll();
        if (frame != null)
            ShowFrame(frame.ProfileFrameImg, "");
    }

    public void SetProfileFrameItem(ProfileFrameItemData? frame)
    {
        HideAll();
        if (frame != null)
            ShowFrame(frame.FrameImg, FrameName);
    }

    /// <summary>A sample of the colours.</summary>
    public void SetProfileNickNameItem(ProfileNicknameItemData? name)
    {
        HideAll();
        if (name == null)
            return;

        LightProfile(NickName);
        _profileNickLabel?.sceneObject.active = true;
        _profileNickLabel.ApplyNickNameStyle(name.ItemID);
    }

    public void SetPerformanceCoordinationItem(int itemID)
    {
        HideAll();
        if (PerformanceCoordinationManager.Instance.GetViewModel(itemID) is not { } item)
            return;

        LightProfile(item.ItemIconDesc);
        _performanceSprite?.sceneObject.active = true;
        _performanceSprite.SetSprite(item.ItemIconImage);
        _appearanceIcon?.active = item is { ItemMotionType: MotionType.GLOVE_COSTUME, ItemID: > 0 };
    }

    void ShowProfilePicture(int id, bool isBackgroundOn)
    {
        if (ProfileItemTable.Instance.GetProfileImageData(id) is { } picture)
            ShowPicture(picture);
        else
            LightProfile("");
        _commonReward?.active = isBackgroundOn;
    }

    /// <summary>Items that only their own tables know.</summary>
    void ShowItemOfProfile(int id, RewardItem reward)
    {
        if (ProfileFrameItemTable.Instance.GetProfileFrameItemData(id) is { } frame)
            SetProfileFrameItem(frame);
        else if (ProfileNicknameItemTable.Instance.GetProfileNicknameItemData(id) is { } name)
            SetProfileNickNameItem(name);
        else if (PerformanceCoordinationManager.Instance.IsPerformanceCoordinationItem(id))
            SetPerformanceCoordinationItem(id);
        else
        {
            SetCommon(reward);
            SetCountText(reward);
        }
    }

    void ShowPicture(ProfileItemData picture)
    {
        LightProfile(PictureName);
        _profileIcon?.sceneObject.active = true;
        _profileIcon?.Init(isProfileSpriteOn: true, isProfileTextureOn: false, isFrameOn: false);
        _profileSprite.SetSprite(picture.Img);
    }

    void ShowFrame(string image, string caption)
    {
        LightProfile(caption);
        _profileIcon?.sceneObject.active = true;
        _profileIcon?.SetFrameNoUrl(image);
    }

    void LightProfile(string caption)
    {
        _commonObject?.active = false;
        _gearObject?.active = false;
        _rewardSprite?.sceneObject.active = false;
        _profileObject?.active = true;
        _profileIcon?.sceneObject.active = false;
        _profileIcon?.SetColliserState(false);
        _profileNickLabel?.sceneObject.active = false;
        _rewardText?.text = "";
        _profileLabel?.text = caption.Length > 0 ? StringTable.Instance.GetItem(caption) : "";
    }
}

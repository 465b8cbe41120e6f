namespace Game.Features.Story.Map;

/// <summary>A whole tour is done.</summary>
public sealed class UIArcadeLevelClearPopup : UIPopupActivity
{
    public static readonly IntentKey<NpcGroupData> GROUP_DATA = new();

    public UILabelHelper descClear = null!, descUnlock = null!;

    /// <summary>What the champion has paid.</summary>
    public UIArcadeRewardContainer rewards = null!;

    public override void OnCreate(Intent it)
    {
        var done = it.Get(GROUP_DATA)?.Difficult ?? 1;
        descClear.DoRefresh([UIGroupLevelItem.GetLevelName(done)]);
        if (ArcadeNpcTable.Instance.GetGroupDataByIndex(done + 1, 0) != null)
            descUnlock.SetTextWithId("Popup_ArcadeLevelClear_Desc_Unlock", [UIGroupLevelItem.GetLevelName(done + 1)]);
        else
            descUnlock.SetTextWithId("Popup_ArcadeLevelClear_Desc_Last");
        rewards.Set(ArcadeRewardData.GetRewardPackageData(it.Get(GROUP_DATA)?.NpcIdxList[^1] ?? 0, AchievementType.ARCADE_WINNING));
        rewards.Play();
        SetOnOK(it);
        SetOnCancel(new() { { ON_CANCEL, _onOK } });
        sceneObject.Get<UISequentialSwitch>()?.Play("Clear");
    }
}

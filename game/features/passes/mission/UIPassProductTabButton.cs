/*
 * Draws the tab of one mission group and handles a click on it. SetMissionGroupID has to come
 * first, because the name, both marks and the time left are looked up by that id. A click marks
 * the group as seen, asks the panel to change to it if there is one, and refreshes last, so that
 * the marks are judged after the group was seen.
 */
namespace Game.Features.Passes.Mission;

/// <summary>The missions of a week. It is marked as new until the player has opened it, and then while something waits in it.</summary>
public sealed class UIPassProductTabButton : SceneComponent, IScreenTab
{
    const string NameOn = "Scene_MissionPass_TabButton_MissionGroupName_AbleOn", NameOff = "Scene_MissionPass_TabButton_MissionGroupName_AbleOff",
        Remains = "Scene_MissionPass_TabButton_MissionAchieveRemainTime", Ended = "Scene_MissionPass_TabButton_MissionAchieveRemainTimeEnd";

    bool _isSelected;

    public UILabelHelper _tabName = null!, _remainTime = null!;
    public SceneObject _notice = null!, _noticeReward = null!, _activeTabSpriteObject = null!;
    public UISprite _clockSprite = null!;

    [Runtime] public int MissionGroupID { get; private set; }

    public bool isOpen => _isSelected;

    static MissionPassManager Manager => MissionPassManager.instance;

    public void SetMissionGroupID(int id) => MissionGroupID = id;

    public void SetSelectTab(bool selected)
    {
        _isSelected = selected;
        _activeTabSpriteObject.active = selected;
        _tabName.SetTextWithId(selected ? NameOn : NameOff, [MissionPassManager.GetMissionGroupName(MissionGroupID)]);
    }

    public void Refresh()
    {
        _notice.active = Manager.IsNewGroup(MissionGroupID);
        // The two marks exclude each other: a new group shows only _notice, even if a reward can
        // be taken.
        _noticeReward.active = !_notice.active && Manager.GetCanAllGetMissionReward(MissionGroupID);
        var left = Manager.GetMissionPassMissionGroupRemainTime(MissionGroupID);
        // Exactly zero already counts as ended, here and for the clock's colour.
        _remainTime.SetTextWithId(left > TimeSpan.Zero ? Remains : Ended, [left.InTwoUnits()]);
        _clockSprite.color = left > TimeSpan.Zero ? UIPassProductPanel.SubTabActivateClockColor : UIPassProductPanel.EndActivateClockColor;
    }

    public void OnClickMissionTab()
    {
        Manager.SeeGroup(MissionGroupID);
        Manager.PassProductPanel?.ChangeTabMenu(MissionGroupID);
        Refresh();
    }
}

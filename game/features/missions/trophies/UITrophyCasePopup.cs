using System.Numerics;

namespace Game.Features.Missions.Trophies;

/// <summary>One trophy closely, with all that wins it. The camera goes there and back.</summary>
public sealed class UITrophyCasePopup : UIPopupActivity
{
    public static readonly IntentKey<TrophyData> TROPHY_DATA = new();
    public static readonly IntentKey<UITrophyCasePanel> TROPHY_PANEL = new();
    public static readonly IntentKey<int> ACHV_ID = new();
    public static readonly IntentKey<bool> TROPHY_NEED_GOTO_BUTTON = new();

    /// <summary>The trophy waits, and shines.</summary>
    public static readonly IntentKey<bool> Light_Activate = new();

    public const string POPUP_NAME = "TrophyCasePopup";

    const string TROPHY_SCENE = "TrophyCaseMode";

    /// <summary>The page of the trophy beside which the gift of a friend lies.</summary>
    public const int InviteTab = 1;

    /// <summary>Seconds of the way, and where the camera ends as seen from the trophy: the list covers the right half.</summary>
    const float Way = 0.5f;

    static readonly Vector3 Near = new(7.2f, 4.6f, -30);

    TrophyData _tData = null!;
    UITrophyCasePanel? _trophyPanel;
    List<Goal> _achvList = [], _achCompleteList = [];
    Vector3? _cameFrom;
    bool _isTaking;

    public UILabel _name = null!, _desc = null!, rate = null!;
    public UISlider rateBar = null!;
    public UIRecyclingScrollView _scrollview = null!;
    public UICustomButton btnReceiveAll = null!;

    /// <summary>The trophy itself, where it does not stand in the room.</summary>
    public SimpleRenderTexture _trophyPosition = null!;

    public SceneObject _trophyLight = null!;

    /// <summary>To the room of the trophies, from elsewhere.</summary>
    public SceneObject btnGoTo = null!;

    /// <summary>Leads to what waits for whoever was brought along by a friend.</summary>
    public SceneObject _btn_InviteFriend = null!;

    public override void OnCreate(Intent it)
    {
        if (it.Get(TROPHY_DATA) is not { } trophy)
            return;

        (_tData, _trophyPanel) = (trophy, it.Get(TROPHY_PANEL));
        _trophyPanel?._trophyListRoot.active = false;
        _btn_InviteFriend.active = trophy.Tab == InviteTab && FriendInviteManager.Instance.InviteFriend_Member_Index > 0;
        btnGoTo.active = it.Get(TROPHY_NEED_GOTO_BUTTON);
        _trophyLight.active = it.Get(Light_Activate);
        GoNear();
        RefreshUI();

        if (it.Get(ACHV_ID) is > 0 and var firstID && _achvList.FindIndex(goal => goal.Number == firstID) is >= 0 and var row)
            _scrollview.MoveTo(row);
    }

    public override void OnClose()
    {
        if (_trophyPanel.OrNull() is not { } panel)
            return;

        panel._trophyListRoot.active = true;
        panel.RefreshList();
        if (_cameFrom is { } place && Camera.main is { } eye)
            Tweens.Move(eye.transform, place, Way);
    }

    public void OnClickGotoTrophy()
    {
        UIPopupManager.instance.CloseAllPopup();
        GameManager.Goto(TROPHY_SCENE);
    }

    public void OnClick_InviteFriend() => UIInviteFriendRewardPopup.Show();

    /// <summary>Takes all that waits, one after the other. A refusal ends it: the next ones would fail as well.</summary>
    public void OnClickAchievementRewardReceiveAll() => CorReceiveAll(_achCompleteList);

    void GoNear()
    {
        if (Camera.main is not { } eye || SceneObject.FindAll<TrophyStand>().FirstOrDefault(stand => stand.Trophy == _tData) is not { } stand)
        {
            _trophyPosition.targetModel = $"prefabs/trophies/{_tData.ResourceName}";
            _trophyPosition.sceneObject.active = true;
            return;
        }

        _cameFrom = eye.transform.localPosition;
        Tweens.Move(eye.transform, stand.transform.localPosition + Near, Way);
    }

    void RefreshUI()
    {
        _name.SetTextWithId(_tData.Name);
        _desc.SetTextWithId(_tData.Desc);
        _achvList = [.. new TrophyPage(_tData).Goals.OrderBy(goal => goal.IsReady ? 0 : goal.IsTaken ? 2 : 1).ThenByDescending(goal => goal.Share)];
        rateBar.value = TrophyCase.ShareOf(_tData);
        rate.text = StringTable.Instance.Format("Trophy_Taken", _achvList.Count(goal => goal.IsTaken), _achvList.Count) ?? "";
        _achCompleteList = _achvList.FindAll(goal => goal.IsReady);
        btnReceiveAll.isEnabled = _achCompleteList.Count > 0;
        _scrollview.Initialization(_achvList.Count, (item, index) =>
        {
            if (_achvList.ElementAtOrDefault(index) is { } goal)
                item.GetComponent<UITrophyCaseAchvListItem>()?.Init(goal, OnMissionReward);
        });
    }

    void OnMissionReward(Goal goal) => CorReceiveAll([goal]);

    void CorReceiveAll(List<Goal> goals)
    {
        var pieces = goals.Count(goal => goal.Rewards.FirstOrDefault() is { TYPE: RewardTypes.REWARD_ITEM } reward && GameItemTable.Instance.GetGear(reward.ID) != null);
        if (_isTaking || goals.Count == 0 || pieces > 0 && !UIPopupShortcut.CheckGearInventory(pieces, skipPopup: true, onHCShort: null))
            return;

        _isTaking = true;
        var (left, taken) = (new Queue<Goal>(goals), new List<Goal>());
        TakeNext();

        void TakeNext()
        {
            if (left.TryDequeue(out var goal))
                goal.Take(came =>
                {
                    if (came)
                        taken.Add(goal);
                    else
                        left.Clear();
                    TakeNext();
                });
            else
                OnCloseRewardRecievePopup(taken);
        }
    }

    /// <summary>One reward passes by; several are shown together first.</summary>
    void OnCloseRewardRecievePopup(List<Goal> taken)
    {
        _isTaking = false;
        NotificationManager.instance.RefreshNotificationIconsAll();
        if (taken.Count > 1)
            UIFixedCommonCRMFeedbackPopup.Show(taken.SelectMany(goal => goal.Rewards), RunTrophyAcquisitionFX);
        else if (taken.Count == 1)
        {
            Toast.Create(StringTable.Instance.GetItem("Missions_TakenOne"), "missions", Toast.eBgColorType.Blue).Show();
            RunTrophyAcquisitionFX();
        }
        if (this.OrNull() != null)
            RefreshUI();
    }

    /// <summary>The last reward of its page wins the trophy.</summary>
    void RunTrophyAcquisitionFX()
    {
        if (isGone || !TrophyCase.Has(_tData))
            return;
        UIPopupManager.instance.ClosePopup(GetType());
        TrophyCase.Celebrate(_tData);
    }
}

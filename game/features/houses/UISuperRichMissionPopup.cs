namespace Game.Features.Houses;

/// <summary>A servant says on what he would bet before a match. The player shakes hands on one of it, or goes without.</summary>
public sealed class UISuperRichMissionPopup : UIPopupActivity
{
    public const string NAME = "SuperRichMissionPopup";

    public static readonly IntentKey<Action> ON_SELECT = new();

    Action? onSelect;
    List<SuperRichMission> missions = [];

    public UISprite face = null!;
    public UILabel _nameObjs = null!, _scriptLabelObj = null!;
    public MissionButtonUI[] missionButtons = [];

    public static void Show(Action onSelect) => UIPopupUtil.ShowPopup(NAME, new() { { ON_SELECT, onSelect } });

    public override void OnCreate(Intent it)
    {
        (onSelect, missions) = (it.Get(ON_SELECT), SuperrichMissionManager.instance.Offered);
        if (missions.Count == 0 || SuperrichMissionManager.StaffOf(missions[0]) is not { } servant)
        {
            OnCancel();
            return;
        }

        face.SetSprite(servant.Image);
        _nameObjs.SetTextWithId(servant.Name);
        _scriptLabelObj.SetTextWithId("Popup_SuperRichMission_Says");
        foreach (var (place, button) in missionButtons.Index())
            button.Set(missions.ElementAtOrDefault(place));
    }

    public void OnSelectMission1() => OnSelectMission(0);

    public void OnSelectMission2() => OnSelectMission(1);

    void OnSelectMission(int place) => SuperrichMissionManager.instance.StartMission(missions[place], () =>
    {
        onSelect?.Invoke();
        if (!isGone)
            OnCancel();
    });
}

/// <summary>A bet: what it is about, what it brings, and what it takes first.</summary>
public sealed class MissionButtonUI : SceneComponent
{
    public UILabel missionText = null!, rewardValue = null!, betValue = null!;
    public UISprite spriteRewardIcon = null!, betIconSprite = null!;

    /// <summary>One of them shows.</summary>
    public SceneObject betButtonObject = null!, nobetButtonObject = null!;

    /// <summary>Hidden for none.</summary>
    public void Set(SuperRichMission? mission)
    {
        sceneObject.active = mission != null;
        if (mission == null)
            return;

        missionText.SetTextWithId("Popup_SuperRichMission_Bet", StringTable.Instance.GetItem(mission.MissionName));
        (rewardValue.text, betValue.text) = ($"+{mission.Reward:N0}", $"{mission.BetValue:N0}");
        spriteRewardIcon.spriteName = TessalyExtension.GetPriceIconName(mission.RewardType);
        betIconSprite.spriteName = TessalyExtension.GetPriceIconName(mission.BetType);
        (betButtonObject.active, nobetButtonObject.active) = (mission.BetValue > 0, mission.BetValue == 0);
    }
}

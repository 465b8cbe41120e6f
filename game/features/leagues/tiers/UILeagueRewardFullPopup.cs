namespace Game.Features.Leagues.Tiers;

/// <summary>All places for boxes are taken, so a win would bring none: does the player still want to fight?</summary>
public sealed class UILeagueRewardFullPopup : UIPopupActivity
{
    public static readonly IntentKey<OnClickAction> ON_ONE = new();
    public static readonly IntentKey<OnClickAction> ON_TWO = new();

    OnClickAction? _onAnotherTask, _onContinue;

    /// <summary>The player's own boxes.</summary>
    public UISprite[] boxes = [];
    public UILabel contents = null!;

    public override void OnCreate(Intent it)
    {
        (_onAnotherTask, _onContinue) = (it.Get(ON_ONE), it.Get(ON_TWO));
        var held = TimeBoxService.timeBoxData?.GetTimeBoxList().FindAll(box => box.box_id > 0) ?? [];
        for (var i = 0; i < boxes.Length; i++)
            boxes[i].SetSprite(BoxTable.Instance.GetBoxData(held.ElementAtOrDefault(i)?.box_id ?? 0)?.BoxImage);
        if (held.FindAll(box => box.box_state == TimeBoxSlotState.Progress && box.box_time > CommonUtil.UTCNow) is { Count: > 0 } coming)
            contents.SetTextWithId("Popup_BoxSlotFullGuide_Next", (coming.Min(box => box.box_time) - CommonUtil.UTCNow).ToString(1));
        else
            contents.SetTextWithId("Popup_BoxSlotFullGuide_Desc");
    }

    public void OnAnotherTask() => Choose(_onAnotherTask);

    public void OnContinue() => Choose(_onContinue);

    /// <summary>It closes first: what the choice opens stays.</summary>
    void Choose(OnClickAction? choice)
    {
        OnCancel();
        choice?.Invoke();
    }
}

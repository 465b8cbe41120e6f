namespace Game.Features.Events.Shortcuts;

/// <summary>Tells a player without energy what he can still play.</summary>
public sealed class UIContentsShortCutPopup : UIPopupActivity
{
    public const string NAME = "ContentsShortCutPopup";

    public UIRecyclingScrollView ways = null!;

    /// <summary>The energy is used up, and something is left to do without it.</summary>
    public static bool IsContentsShortCutAvailable => AccountDataManager.ConfigData is { IsExhausted: true } && ContentsShortCut.Available.Count > 0;

    public static void Offer()
    {
        if (IsContentsShortCutAvailable)
            UIPopupUtil.ShowPopup(NAME);
    }

    public override void OnCreate(Intent it)
    {
        var available = ContentsShortCut.Available;
        ways.Initialization(available.Count, (item, index) => item.GetComponent<UIContentsShortCutListItem>()?.SetContentsShortCutListItem(available.ElementAtOrDefault(index)));
    }
}

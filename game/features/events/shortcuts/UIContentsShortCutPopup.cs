namespace Game.Features.Events.Shortcuts;

/// <summary>Tells a player without energy what he can still play.</summary>
public sealed class UIContentsShortCutPopup : UIPopupActivity
{
    public const string NAME = "ContentsShortCutPopup";

    public UIContentsShortCutListItem[] rows = [];

    /// <summary>The energy is used up, and something is left to do without it.</summary>
    public static bool IsContentsShortCutAvailable => AccountDataManager.ConfigData is { CurrentStamina: < 1 } && ContentsShortCut.Available.Count > 0;

    public static void Offer()
    {
        if (IsContentsShortCutAvailable)
            UIPopupUtil.ShowPopup(NAME);
    }

    public override void OnCreate(Intent it)
    {
        var ways = ContentsShortCut.Available;
        for (var i = 0; i < rows.Length; i++)
            rows[i].SetContentsShortCutListItem(ways.ElementAtOrDefault(i));
    }

    public override void OnClose()
    {
    }
}

/// <summary>One of them: what waits there, how far the player is, and the way.</summary>
public sealed class UIContentsShortCutListItem : SceneComponent
{
    ContentsShortCut? _way;

    public UISprite icon = null!;
    public UILabel title = null!, desc = null!;
    public ProgressBar gauge = null!;
    public UILabelHelper gaugeLabel = null!;

    public void SetContentsShortCutListItem(ContentsShortCut? way)
    {
        _way = way;
        sceneObject.active = way != null;
        if (way == null)
            return;

        icon.SetSprite(way.Icon);
        title.SetTextWithId(way.TitleID);
        desc.SetTextWithId(way.DescID);
        gauge.sceneObject.active = gaugeLabel.sceneObject.active = way.Progress != null;
        if (way.Progress?.Invoke() is not var (done, all))
            return;
        gauge.value = done / (float)Math.Max(1, all);
        gaugeLabel.DoRefresh([done, all]);
    }

    public void OnClickShortCut()
    {
        UIPopupManager.instance.CloseAllPopup();
        _way?.Go();
    }
}

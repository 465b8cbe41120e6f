namespace Game.Features.Lobby.Dialogs;

/// <summary>Tells once that parts of the game have opened, and leads there.</summary>
public sealed class PartsOpenedPopup : UIPopupActivity
{
    public const string NAME = "PartsOpenedPopup";

    public static readonly IntentKey<List<ContentsUnlockData>> PARTS = new();

    /// <summary>Units that a part takes.</summary>
    const int Row = 80;

    public OpenedPart[] parts = [];

    /// <summary>As high as three of them need.</summary>
    public Widget Frame = null!;

    public override void OnCreate(Intent it)
    {
        var opened = it.Get(PARTS) ?? [];
        for (var i = 0; i < parts.Length; i++)
            parts[i].Show(opened.ElementAtOrDefault(i));
        Frame.height -= Row * Math.Max(0, parts.Length - Math.Max(1, opened.Count));
    }

    /// <summary>The first of them leads on.</summary>
    public override void OnOK() => parts[0].OnClick();

    public void GoTo(string scene)
    {
        OnCancel();
        GameManager.Goto(scene);
        Errand.instance.OnVisit(scene);
    }
}

namespace Game.Features.Lobby.Dialogs;

/// <summary>Tells once that parts of the game have opened, and leads there.</summary>
public sealed class PartsOpenedPopup : UIPopupActivity
{
    public const string NAME = "PartsOpenedPopup";

    public static readonly IntentKey<List<ContentsUnlockData>> PARTS = new();

    public OpenedPart[] parts = [];

    public override void OnCreate(Intent it)
    {
        var opened = it.Get(PARTS) ?? [];
        for (var i = 0; i < parts.Length; i++)
            parts[i].Show(opened.ElementAtOrDefault(i));
    }

    public override void OnClose()
    {
    }

    public void GoTo(string scene)
    {
        OnCancel();
        GameManager.Goto(scene);
    }
}

/// <summary>One of them.</summary>
public sealed class OpenedPart : SceneComponent
{
    string _scene = "";

    public UISprite icon = null!;
    public UILabel title = null!, hint = null!;

    public void Show(ContentsUnlockData? part)
    {
        sceneObject.active = part != null;
        if (part == null)
            return;

        _scene = part.Scene;
        icon.spriteName = part.Icon;
        title.SetTextWithId($"Opened_{part.Id}");
        hint.SetTextWithId($"Opened_{part.Id}_Hint");
    }

    public void OnClick() => sceneObject.GetAbove<PartsOpenedPopup>()?.GoTo(_scene);
}

namespace Game.Features.Lobby.Dialogs;

/// <summary>A part of the game that has just opened. A click leads there.</summary>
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

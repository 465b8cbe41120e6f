namespace Game.Features.Training.Staff;

/// <summary>Somebody of the staff stands in the place of the boxer while his screen is open.</summary>
public sealed class StaffModel
{
    /// <summary>Units to the left of where the boxer stands: the list needs the room beside.</summary>
    const float Aside = 3.9f;

    SceneObject? currentModel;
    string _path = "";

    public void Show(StaffProductItem staff, bool isHired)
    {
        if (GameManager.player.OrNull() is not { } boxer)
            return;

        boxer.sceneObject.active = false;
        if (_path != staff.Modeling || currentModel.OrNull() == null)
        {
            currentModel.OrNull()?.Destroy();
            _path = staff.Modeling;
            currentModel = AssetLoader.Load<SceneObject>(staff.Modeling)?.Copy(boxer.transform.parent, staff.StaffName);
        }
        currentModel?.transform.position = boxer.transform.position - new Vector3(Aside, 0, 0);
        currentModel?.Get<ClipPlayer>()?.Play(isHired ? staff.AnimHired : staff.AnimUnhired);
    }

    public void Hide()
    {
        currentModel.OrNull()?.Destroy();
        (currentModel, _path) = (null, "");
        GameManager.player.OrNull()?.sceneObject.active = true;
    }
}

namespace Game.Features.Gym.Sparring;

/// <summary>A form that a boxer can come into.</summary>
public sealed class UISparringForm : SceneComponent
{
    public UISprite _icon = null!;
    public UILabel _formName = null!, _desc = null!;

    public void Show(SPRBuffGroup? row)
    {
        _icon.sceneObject.active = row != null;
        if (row != null)
            _icon.SetSprite(row.ImgIcon);
        (_formName.text, _desc.text) = row == null ? (StringTable.Instance.GetItem("Scene_Sparring_NoForm"), "") : SPRBuffManager.TextsOf(row);
    }
}

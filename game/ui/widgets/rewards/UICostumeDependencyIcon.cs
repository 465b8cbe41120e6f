namespace Game.UI.Widgets.Rewards;

/// <summary>The boxer to whom something belongs, or the build that it suits.</summary>
public sealed class UICostumeDependencyIcon : SceneComponent
{
    public UISprite? typeIcon;

    public void SetIcon(int charId)
    {
        sceneObject.active = true;
        if (CharacterTable.Instance.GetSelectableCommonData(charId) is { } boxer)
            typeIcon.SetSprite(boxer.IconName);
    }

    /// <summary>Hides itself when nobody drew the icon.</summary>
    public void SetIcon(string iconName) => sceneObject.active = typeIcon.SetSprite(iconName);

    public void SetEffectType(int type) => typeIcon?.shaderEffect = (Engine.UIShaderEffectType)type;

    public void Hide() => sceneObject.active = false;
}

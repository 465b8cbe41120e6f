namespace Game.UI.Widgets.Buttons;

/// <summary>Chooses one of the sets that the player has put together; it bears its number.</summary>
public sealed class UIPresetRadioButton : RadioButton
{
    public UISprite activeSprite = null!;
    public Color activeColor, deactiveColor;
    public UILabel buttonName = null!;

    protected override void OnChanged()
    {
        activeSprite.color = isChecked ? activeColor : deactiveColor;
        buttonName.SetTextWithId(isChecked ? "Scene_Skill_PresetButton_ActiveColor" : "Scene_Skill_PresetButton_DeActiveColor", StringTable.Instance.GetItem($"Common_PresetIdx_{id}"));
    }
}

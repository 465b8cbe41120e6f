namespace Velmora.UI;

/// <summary>How all disabled buttons look and sound.</summary>
public sealed class DisableButtonStyle : ButtonStyle
{
    public Color fontColor = Color.Hex("5C5E63");
    public string audioClick = "Global_UI_Button_Press_Disable";

    public DisableButtonStyle() => (normalColor, pressedColor) = (Color.Hex("3E4148"), Color.Hex("4C5059"));
}

namespace Game.UI.Widgets.Texts;

/// <summary>The same for labels with four colours, which show names of players.</summary>
public sealed class UILabelGradientHelper : UILabelHelper
{
    protected override IEnumerable<TextWidget> Collect() => sceneObject.AllBelow<UILabelGradient>(_includeInActive);
}

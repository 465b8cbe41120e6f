namespace Velmora.UI;

/// <summary>A line between two nodes. It is lit as long as one of them wants it so.</summary>
public sealed class UITreeLine : SceneComponent
{
    readonly HashSet<UITreeNode> usings = [];

    public UISprite target = null!;
    public eTreeLineStyle styleOn = eTreeLineStyle.skill_tree_line_on, styleOff = eTreeLineStyle.skill_tree_line_off;

    public bool On => usings.Count > 0;

    public void SetState(UITreeNode node)
    {
        usings.Add(node);
        ApplyStyle(styleOn);
    }

    public void ResetState()
    {
        usings.Clear();
        ApplyStyle(styleOff);
    }

    void ApplyStyle(eTreeLineStyle type)
    {
        if (TreeLineStyle.Get(type) is not { } style)
            return;
        target.color = style.Color;
        if (style.SpriteName.Length > 0)
            target.spriteName = style.SpriteName;
        if (style.Size > 0)
            target.width = style.Size;
    }
}

using Engine;

namespace Desktop;

/// <summary>Shows the page whose tab is pressed.</summary>
public sealed class TabPages : SceneComponent
{
    public UITabButton[] tab = [];
    public SceneObject[] page = [];

    protected override void Started()
    {
        foreach (var one in tab)
            one.onTrigger = Choose;
        Choose(tab[0]);
    }

    void Choose(UITabButton chosen)
    {
        for (var i = 0; i < tab.Length; i++)
        {
            tab[i].isChecked = ReferenceEquals(tab[i], chosen);
            page[i].active = tab[i].isChecked;
        }
    }
}

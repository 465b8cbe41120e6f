namespace Game.Features.Gear.Manage;

/// <summary>How much of something the player has, in words and as a bar.</summary>
public sealed class UILaboratoryProgress : SceneComponent
{
    public UILabelHelper _text = null!;
    public ProgressBar _bar = null!;

    public void Show(int reached, int all)
    {
        _text.DoRefresh([reached, all]);
        _bar.value = all > 0 ? (float)reached / all : 0;
    }
}

namespace Game.Features.Guides.Pointing;

/// <summary>Beside the time that a training still takes. Whoever goes away has read it.</summary>
public sealed class AddTutorialCustomSkillCoach : SceneComponent
{
    protected override void Created() => OutGameTutorialManager.instance._custom02_0 = this;

    protected override void Disabled()
    {
        if (OutGameTutorialManager.available)
            OutGameTutorialManager.instance.EndCustom02();
    }
}

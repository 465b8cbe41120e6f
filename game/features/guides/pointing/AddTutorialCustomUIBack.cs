namespace Game.Features.Guides.Pointing;

/// <summary>Lies over a whole screen, below the bar at the top.</summary>
public sealed class AddTutorialCustomUIBack : SceneComponent
{
    protected override void Created() => OutGameTutorialManager.instance._custom01_Back = this;
}

/// <summary>The button that opens the menu.</summary>
public sealed class AddTutorialCustomUI01 : SceneComponent
{
    protected override void Created() => OutGameTutorialManager.instance._custom01_0 = this;
}

/// <summary>The row of the menu that leads home. The menu is closed at first, so it tells of it itself.</summary>
public sealed class AddTutorialCustomUI02 : SceneComponent
{
    public void Init() => OutGameTutorialManager.instance._custom01_1 = this;
}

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

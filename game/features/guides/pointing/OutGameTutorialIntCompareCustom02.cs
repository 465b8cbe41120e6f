namespace Game.Features.Guides.Pointing;

/// <summary>Waits until the coach is that far with his training.</summary>
public sealed class OutGameTutorialIntCompareCustom02 : OutGameTutorialIntCompare
{
    protected override int Step => OutGameTutorialManager.instance.curtom02Index;
}

namespace Game.Features.Guides;

/// <summary>The pages of the help.</summary>
public sealed class HelpPrefabTabManager : MonoSingleton<HelpPrefabTabManager>
{
    /// <summary>The page that the help opens on.</summary>
    public int HelpPrefabTabIndex { get; private set; }

    public void SetHelpPrefabTabIndex(int index) => HelpPrefabTabIndex = index;

    public override void OnReset() => HelpPrefabTabIndex = 0;
}

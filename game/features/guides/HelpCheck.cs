namespace Game.Features.Guides;

/// <summary>Help for a screen that doesn't exist is never read, and a page without its words helps nobody.</summary>
public sealed class HelpCheck : IContentCheck
{
    public IEnumerable<string> Faults() => HelpTable.Items.Values.SelectMany(FaultsOf);

    static IEnumerable<string> FaultsOf(HelpPrefab_Data help)
    {
        if (AssetLoader.LoadAll<SceneObject>($"prefabs/ui/panel/{help.PanelName}").Count == 0)
            yield return $"HelpTable: there is no panel '{help.PanelName}'";
        if (AssetLoader.LoadAll<SceneObject>($"prefabs/ui/popups/{help.PrefabName}").Count == 0)
            yield return $"HelpTable: {help.PanelName} opens '{help.PrefabName}', which doesn't exist";
        foreach (var id in help.HelpTabIDList.Append(help.DefaultTabID).Distinct())
        {
            if (HelpTable.Instance.GetTabData(id) is not { } page)
                yield return $"HelpTable: {help.PanelName} has no page {id}";
            else
                foreach (var text in page.DescTitle01List.Concat(page.Desc01List).Append(page.TabName).Where(text => text.Length > 0 && !StringTable.Instance.IsExist(text, LangId.en_US)))
                    yield return $"HelpTable: page {id} asks for the text '{text}'";
        }
    }
}

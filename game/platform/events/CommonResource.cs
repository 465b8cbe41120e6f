namespace Game.Platform.Events;

/// <summary>Addresses of pages and pictures that the server gives by name.</summary>
public sealed class CommonResource : QuorinsBase<CommonResource>
{
    readonly Dictionary<string, string> _resources = [];

    public IReadOnlyDictionary<string, string> Resources => _resources;

    public override void Init(Intent? it)
    {
        base.Init(it);
        _resources.Clear();
        foreach (var item in it?.GetValue<List<ResourceItem>>("RESOURCE_LIST") ?? [])
            _resources[item.ItemKey] = item.ItemValue;
    }
}

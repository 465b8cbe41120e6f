namespace Game.Platform.Events;

/// <summary>Addresses of pages and pictures that the server gives by name.</summary>
public sealed class CommonResource : QuorinsBase<CommonResource>
{
    public static readonly IntentKey<List<ResourceItem>> RESOURCE_LIST = new();

    readonly Dictionary<string, string> _resources = [];

    public IReadOnlyDictionary<string, string> Resources => _resources;

    public override void Init(Intent? it)
    {
        base.Init(it);
        _resources.Clear();
        foreach (var item in it?.Get(RESOURCE_LIST) ?? [])
            _resources[item.ItemKey] = item.ItemValue;
    }
}

namespace Game.Features.Boxers.Roster;

/// <summary>One group of stats.</summary>
public sealed class UICompareStatsListItem : SceneComponent
{
    public UILabel _name = null!;
    public UICompareStatsNode[] _nodes = [];

    public void Show(string name, List<StatusNodeData> pairs, float valueHandler)
    {
        _name.text = StringTable.Instance.GetItem(name);
        for (var i = 0; i < _nodes.Length; i++)
        {
            _nodes[i].sceneObject.active = i < pairs.Count;
            if (i < pairs.Count)
                _nodes[i].Show(pairs[i], valueHandler);
        }
    }
}

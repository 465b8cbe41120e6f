namespace Game.UI.Framework.Lists;

/// <summary>
/// The key <c>list</c> of a node: the template of its rows. <c>cell</c> is the size of a row, <c>columns</c> how many stand side by side.
/// <code>
/// Members: { list: prefabs/ui/listitems/ClanMember, cell: [400, 60], size: [400, 480], verticalScrollBar: Bar }
/// </code>
/// </summary>
static class ListKeys
{
    [Named("list")]
    static void List(TemplateNode node, DataValue value)
    {
        var panel = node.Need<RenderPanel>();
        panel.clipping = ClipMode.SoftClip;
        if (node["panel"] == null)
            panel.depth = DepthAbove(node) + 1;

        var list = node.Need<UIRecyclingScrollView>();
        list.movement = ScrollMotion.Movement.Vertical;
        node.Set(list, nameof(UIRecyclingScrollView.listItemPrefab), value);
    }

    [Named("cell")]
    static void Cell(TemplateNode node, DataValue value)
    {
        var size = value.To<Vector2>();
        (node.Need<UIRecyclingScrollView>().cellWidth, node.Need<UIRecyclingScrollView>().cellHeight) = (size.X, size.Y);
    }

    [Named("columns")]
    static void Columns(TemplateNode node, DataValue value)
    {
        if (node.Get<UIRecyclingScrollView>() is { } list)
            list.lineCount = value.To<int>();
        else
            node.Set(node.Need<TableLayout>(), nameof(TableLayout.columns), value);
    }

    static int DepthAbove(TemplateNode node)
    {
        for (var at = node.parent; at != null; at = at.parent)
            if (at.Get<RenderPanel>() is { } panel)
                return panel.depth;
        return 0;
    }
}

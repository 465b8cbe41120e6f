namespace Engine;

/// <summary>Keys of nodes that show things of the 3D world.</summary>
static class DrawKeys
{
    /// <summary>
    /// <c>mesh: meshes/ring/Canvas</c>. A mesh for a skeleton finds its bones by name among the nodes of the template.
    /// </summary>
    [Named("mesh")]
    static void ShowMesh(TemplateNode node, DataValue value)
    {
        var mesh = node.Read<Mesh>(value);
        if (mesh == null)
            return;
        if (mesh.boneNames.Length == 0)
        {
            node.Need<PlainRenderer>().mesh = mesh;
            return;
        }

        var renderer = node.Need<SkinnedRenderer>();
        renderer.mesh = mesh;
        node.Afterwards(() =>
        {
            if (renderer.bones.Length == 0)
                renderer.FindBones(TopOf(node).sceneObject.transform);
        });
    }

    /// <summary>One for each surface of the mesh, or a single one. What stands below a name changes a copy of that material.</summary>
    [Named("material")]
    static void UseMaterial(TemplateNode node, DataValue value) => node.Afterwards(() =>
    {
        if (node.Get<Renderer>() is { } renderer)
            renderer.sharedMaterials = value.isList ? [.. value.list.Select(v => ReadMaterial(node, v))] : [ReadMaterial(node, value)];
        else
            node.Fault(value, "a material needs something to show it on");
    });

    /// <summary><c>distant: Hall</c>, or a list of layers: what the camera shows out of focus.</summary>
    [Named("distant")]
    static void Blur(TemplateNode node, DataValue value)
    {
        foreach (var layer in value.isList ? value.list : [value])
            if (Layers.Number(layer.text) < 0)
                node.Fault(layer, $"there is no layer '{layer.text}'");
            else
                node.Need<Camera>().distantLayers |= Layers.Mask(layer.text);
    }

    /// <summary><c>clips: animation/boxer</c>: all of a folder, or a list of clips and folders.</summary>
    [Named("clips")]
    static void LearnClips(TemplateNode node, DataValue value)
    {
        var player = node.Need<ClipPlayer>();
        foreach (var path in value.isList ? value.list : [value])
        {
            var found = AssetLoader.LoadAll<Clip>(path.text);
            if (found.Count == 0)
                node.Fault(path, $"there is no clip and no folder of clips '{path.text}'");
            player.clips = [.. found];
        }
    }

    static TemplateNode TopOf(TemplateNode node)
    {
        while (node.parent != null)
            node = node.parent;
        return node;
    }

    static Material ReadMaterial(TemplateNode node, DataValue value)
    {
        if (!value.isMap)
            return node.Read<Material>(value)!;
        var (name, changes) = value.map[0];
        var material = node.Read<Material>(new(name, value.file, value.line)).Clone();
        material.Set(changes);
        return material;
    }
}

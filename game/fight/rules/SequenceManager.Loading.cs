namespace Game.Fight.Rules;

public sealed partial class SequenceManager
{
    public Timeline? Load(string name, Transform? parent)
    {
        if (ResourceManager.LoadSequenceAssetBundle<SceneObject>(name) is not { } template)
            return null;

        var made = template.Copy(parent ?? transform, name);
        if (made.Get<Timeline>() is not { } sequence)
            return null;

        RuntimeSequencers.Add(name);
        Add(sequence);
        return sequence;
    }

    /// <summary>Loads a sequence with the effects that it shows.</summary>
    public void Preload(string name)
    {
        if (MemoryManager.IsLowMemoryDevice() || IsExist(name) || GetSequence(name) is not { } sequence)
            return;

        foreach (var effect in NeedsOf(sequence).effects)
            ResourceManager.LoadPrefab(effect);

        sequence.sceneObject.active = false;
    }

    public void Preload(PreloadData data)
    {
        isDone = false;
        foreach (var name in data.sequences)
            Preload(name);

        isDone = true;
    }

    /// <summary>One in each frame, so that the loading screen goes on moving.</summary>
    public IEnumerator PreloadIEnum(PreloadData data)
    {
        isDone = false;
        foreach (var name in data.sequences.ToList())
        {
            Preload(name);
            yield return WaitFor.FrameEnd;
        }

        isDone = true;
    }

    public void Preload(string name, Character boxer, SideType side) => LoadSequence(name, boxer, side, false);

    public Timeline? LoadSequence(string prefix, Character boxer, SideType side, bool isActive)
    {
        var sequence = FindSequence(prefix, boxer, side);
        sequence?.sceneObject.active = isActive;
        return sequence;
    }

    /// <summary>Forgets all that was loaded during matches.</summary>
    public void RemoveRuntimeSequence()
    {
        foreach (var name in RuntimeSequencers)
        {
            if (!sequences.Remove(name, out var sequence))
                continue;

            finishedList.Remove(sequence);
            PlaybackFinished.Remove(name);
            if (playingList.GetValueOrDefault(sequence.sceneObject.tag) == sequence)
                playingList.Remove(sequence.sceneObject.tag);

            sequence.sceneObject.Destroy();
        }

        RuntimeSequencers.Clear();
    }

    static PreloadData NeedsOf(Timeline sequence)
    {
        var needs = new PreloadData();
        foreach (var part in sequence.sceneObject.AllBelow<IPreloadable>(hiddenToo: true))
            part.Compile(null, needs);

        return needs;
    }
}

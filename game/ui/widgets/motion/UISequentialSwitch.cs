namespace Game.UI.Widgets.Motion;

/// <summary>Shows and hides things one after another: each sequence has a name and its own moments.</summary>
public sealed class UISequentialSwitch : SceneComponent
{
    public sealed class SequentialNode
    {
        /// <summary>Seconds after the start of the sequence.</summary>
        public float Delay;
        public SceneObject? Target;

        /// <summary>Whether it shows before, and from then on.</summary>
        public bool ResetActive, IsActive = true;

        internal bool _isDone;
    }

    public sealed class SequentialObject
    {
        public string key = "";
        public SequentialNode[] NodeList = [];

        internal float _elapsTime;

        internal bool IS_ACTIVE => NodeList.Any(node => !node._isDone);

        internal void Reset()
        {
            _elapsTime = 0;
            foreach (var node in NodeList)
            {
                node._isDone = false;
                node.Target.OrNull()?.active = node.ResetActive;
            }
        }

        internal void Advance(float seconds)
        {
            _elapsTime += seconds;
            foreach (var node in NodeList.Where(node => !node._isDone && _elapsTime >= node.Delay))
            {
                node._isDone = true;
                node.Target.OrNull()?.active = node.IsActive;
            }
        }
    }

    readonly List<SequentialObject> _updateSequence = [];

    public SequentialObject[] _sequenceList = [];

    /// <summary>From its beginning, whether it runs or not.</summary>
    public void Play(string key)
    {
        if (Array.Find(_sequenceList, one => one.key == key) is not { } sequence)
            return;
        sequence.Reset();
        if (!_updateSequence.Contains(sequence))
            _updateSequence.Add(sequence);
    }

    protected override void EachFrame()
    {
        foreach (var sequence in _updateSequence)
            sequence.Advance(Clock.delta);
        _updateSequence.RemoveAll(sequence => !sequence.IS_ACTIVE);
    }
}

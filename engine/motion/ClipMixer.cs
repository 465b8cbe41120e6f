using System.Numerics;

namespace Engine;

/// <summary>
/// Mixes the poses of several clips: higher layers take what their weight reaches and leave the rest to the lower ones; within
/// a layer the weights are shared out.
/// </summary>
sealed class ClipMixer(SceneObject root)
{
    readonly Dictionary<(string node, ClipTarget target, string member), int> _slotOf = [];
    readonly List<Slot> _slots = [];
    readonly List<ClipState> _states = [];
    readonly List<Slot> _inLayer = [], _inPose = [];

    /// <summary>What is left of the pose that was held, and what it loses in a second.</summary>
    float _held, _heldFade;

    /// <summary>Highest layers first.</summary>
    public void Add(ClipState state)
    {
        if (state.weight <= 0)
            return;
        var place = _states.Count;
        while (place > 0 && _states[place - 1].layer < state.layer)
            place--;
        _states.Insert(place, state);
    }

    /// <summary>Looks again for nodes that were missing or that others replaced since.</summary>
    public void Renew(ClipState state)
    {
        var now = World.current.treeVersion;
        if (state.slots is not { } slots || state.slotsFrom == now)
            return;
        state.slotsFrom = now;
        if (Array.TrueForAll(slots, i => i >= 0 && !_slots[i].place.isGone))
            return;
        state.slots = null;
        foreach (var (key, slot) in _slotOf)
            if (_slots[slot].place.isGone)
                _slotOf.Remove(key);
    }

    /// <summary>What is shown now goes little by little, also when its clip begins anew. In no time: nothing of it stays.</summary>
    public void Hold(float seconds)
    {
        (_held, _heldFade) = seconds > 0 ? (1, 1 / seconds) : (0, 0);
        foreach (var slot in _slots)
            slot.Hold();
    }

    public void Advance(float seconds) => _held = Math.Max(0, _held - (_heldFade * seconds));

    public void Pose()
    {
        var isFading = false;
        for (var i = 0; i < _states.Count; i++)
        {
            Gather(_states[i]);
            isFading |= _states[i].fade != 0;
            if (i + 1 == _states.Count || _states[i + 1].layer != _states[i].layer)
                CloseLayer();
        }
        _states.Clear();

        foreach (var slot in _inPose)
            slot.Write(isFading, _held);
        _inPose.Clear();
    }

    void Gather(ClipState state)
    {
        var slots = state.slots ??= Bind(state.clip);
        var tracks = state.clip.tracks;
        var step = state.shownTime * state.clip.frameRate;
        for (var i = 0; i < slots.Length; i++)
        {
            if (slots[i] < 0)
                continue;
            var slot = _slots[slots[i]];
            if (slot.layerWeight == 0)
                _inLayer.Add(slot);
            slot.Add(tracks[i].Read(step), state.weight);
        }
    }

    void CloseLayer()
    {
        foreach (var slot in _inLayer)
        {
            if (slot.taken == 0)
                _inPose.Add(slot);
            slot.CloseLayer();
        }
        _inLayer.Clear();
    }

    /// <summary>Clips of one body name the same bones, so each is looked for once.</summary>
    int[] Bind(Clip clip)
    {
        var slots = new int[clip.tracks.Length];
        for (var i = 0; i < slots.Length; i++)
        {
            var track = clip.tracks[i];
            var key = (track.node, track.target, track.member);
            if (!_slotOf.TryGetValue(key, out slots[i]))
            {
                slots[i] = -1;
                if (ClipPlace.Find(root, track) is not { } place)
                    continue;
                slots[i] = _slots.FindIndex(s => s.place.Equals(place));
                if (slots[i] < 0)
                {
                    slots[i] = _slots.Count;
                    _slots.Add(new(place));
                }
                _slotOf[key] = slots[i];
            }
        }
        return slots;
    }

    /// <summary>One value that clips move, while it is being mixed.</summary>
    sealed class Slot(ClipPlace place)
    {
        public readonly ClipPlace place = place;
        public float layerWeight, taken;
        Vector4 _layerSum, _sum, _shown, _old;
        bool _wasShown, _isHeld;

        public void Add(Vector4 value, float weight)
        {
            _layerSum += Turned(value, _layerSum) * weight;
            layerWeight += weight;
        }

        public void CloseLayer()
        {
            var share = (1 - taken) * Math.Min(1, layerWeight);
            _sum += Turned(_layerSum, _sum) * (share / layerWeight);
            taken += share;
            (_layerSum, layerWeight) = (default, 0);
        }

        public void Hold() => (_old, _isHeld) = (_shown, _wasShown);

        /// <param name="held">The share of the pose that was held.</param>
        public void Write(bool isFading, float held)
        {
            // A clip may end while the next one still fades in. The last pose then stands in for it.
            if (isFading && _wasShown && taken < 1)
                _sum += Turned(_shown, _sum) * (1 - taken);
            else if (taken > 0)
                _sum /= taken;
            if (held > 0 && _isHeld)
                _sum = Vector4.Lerp(_sum, Turned(_old, _sum), held);
            if (place.isRotation)
                _sum = Vector4.Normalize(_sum);
            _shown = _sum;
            _wasShown = true;
            place.Write(_shown);
            (_sum, taken) = (default, 0);
        }

        /// <summary>A quaternion and its opposite are one rotation; only those on one side can be mixed.</summary>
        Vector4 Turned(Vector4 value, Vector4 other) => place.isRotation && Vector4.Dot(value, other) < 0 ? -value : value;
    }
}

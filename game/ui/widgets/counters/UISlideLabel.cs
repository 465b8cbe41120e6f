namespace Velmora.UI;

/// <summary>Shows several texts in turn. The graph on its node sets the pace and asks for the next one.</summary>
public sealed class UISlideLabel : SceneComponent
{
    int _currectTextIndex = -1;

    /// <summary>Content that must be open; 0 for none.</summary>
    public GameType _unlockType;

    /// <summary>While it is closed, nothing shows.</summary>
    public bool _isLcokDisable;
    public List<string> _outPutStringIDs = [];
    public StateGraph? _fsm;
    public UILabel? _label;

    [Runtime] public string Text { get => _label?.text ?? ""; set => _label?.text = value; }

    public void StartLabelAction(params string[] ids)
    {
        _outPutStringIDs = [.. ids];
        SlideLabelInit();
    }

    public void AddString(string id) => _outPutStringIDs.Add(id);

    public void SlideLabelInit()
    {
        if (_fsm == null || _label == null || _outPutStringIDs.Count == 0)
        {
            sceneObject.active = false;
            return;
        }
        if (!CheckUnlock())
            return;

        sceneObject.active = true;
        _label.transform.localPosition = Vector3.Zero;
        NextText();
        if (_outPutStringIDs.Count > 1)
            _fsm.SendEvent("start");
    }

    public bool CheckUnlock()
    {
        if (_unlockType == 0 || ContentsUnlock.IsUnlock($"{_unlockType}"))
            return true;
        if (_isLcokDisable)
            sceneObject.active = false;
        return false;
    }

    public void NextText()
    {
        _currectTextIndex = _currectTextIndex + 1 < _outPutStringIDs.Count ? _currectTextIndex + 1 : 0;
        var id = _outPutStringIDs[_currectTextIndex];
        Text = StringTable.Instance.TryGetItem(id, out var text) ? text : id;
    }
}

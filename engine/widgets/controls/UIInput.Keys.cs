namespace Engine;

public partial class UIInput            // what keys and fingers do to it
{
    int _pressedAt;
    bool _isNew;

    /// <summary>A line stays selected after Return, so that one can go on typing.</summary>
    protected override void EachFrame()
    {
        if (!isSelected)
            return;
        _marks?.Blink();

        var before = (_line.text, _line.caret, _line.anchor);
        if (Backend.input.typed.Length > 0)
            Type(_line, Backend.input.typed);
        ReadKeys(Backend.input);

        if (before != (_line.text, _line.caret, _line.anchor))
            Show();
        if (before.text != _line.text)
            Tell(onChange);
        if (Backend.input.IsTyped(Key.Return) || Backend.input.IsTyped(Key.PadEnter))
            Tell(onSubmit);
    }

    protected virtual void OnSelected(bool isSelected)
    {
        _isNew = isSelected;
        if (isSelected && selectAllOnFocus)
            _line.SelectAll();
        else
            _line.MoveTo(_line.text.Length, extends: false);
        if (!isSelected)
            _firstShown = 0;
        Show();
        Tell(isSelected ? onSelected : onDeselected);
    }

    void ReadKeys(IInputSource input)
    {
        var shift = input.IsHeld(Key.LeftShift) || input.IsHeld(Key.RightShift);
        var control = input.IsHeld(Key.LeftControl) || input.IsHeld(Key.RightControl);

        if (input.IsTyped(Key.Backspace))
            _line.Delete(-1, control);
        if (input.IsTyped(Key.Delete))
            _line.Delete(1, control);
        if (input.IsTyped(Key.Left))
            _line.Move(-1, control, shift);
        if (input.IsTyped(Key.Right))
            _line.Move(1, control, shift);
        if (input.IsTyped(Key.Home))
            _line.MoveTo(0, shift);
        if (input.IsTyped(Key.End))
            _line.MoveTo(_line.text.Length, shift);
        if (!control)
            return;

        if (input.IsTyped(Key.A))
            _line.SelectAll();
        if ((input.IsTyped(Key.C) || input.IsTyped(Key.X)) && !hidden && _line.selected.Length > 0)
            input.clipboard = _line.selected;
        if (input.IsTyped(Key.X) && !hidden)
            _line.DeleteSelection();
        if (input.IsTyped(Key.V))
            Type(_line, input.clipboard);
    }

    void OnPress(bool isPressed)
    {
        if (label == null || !isPressed)
        {
            _isNew = false;
            return;
        }
        // The touch that selects the line marks all of it; the next one sets the caret.
        _pressedAt = Touched(label);
        if (_isNew && selectAllOnFocus)
            return;
        _line.MoveTo(_pressedAt, extends: false);
        Show();
    }

    void OnDrag()
    {
        if (label == null)
            return;
        _line.MoveTo(_pressedAt, extends: false);
        _line.MoveTo(Touched(label), extends: true);
        Show();
    }

    /// <summary>The place in the text that is nearest to the finger.</summary>
    int Touched(TextWidget label) =>
        _line.text.Length == 0 ? 0 : _firstShown + new LineRuler(label).CharacterAt(label.text ?? "", label.transform.ToLocal(TouchDispatcher.lastHit).X);
}

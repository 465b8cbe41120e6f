using System.Numerics;

namespace Engine;

public partial class UIInput            // what keys and fingers do to it
{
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

    void OnDrag() => PointAt(extends: true);

    void OnClick()
    {
        // The click that selects the line marks all of it; the next one sets the caret.
        if (_wasSelected || !selectAllOnFocus)
            PointAt(extends: false);
        _wasSelected = true;
    }

    bool _wasSelected;

    void PointAt(bool extends)
    {
        if (label == null || !isSelected || TouchDispatcher.current is not { isDragging: var drags } || extends && !drags)
            return;
        var x = label.transform.ToLocal(TouchDispatcher.lastHit).X;
        _line.MoveTo(_firstShown + new LineRuler(label).CharacterAt(label.text ?? "", x), extends);
        Show();
    }
}

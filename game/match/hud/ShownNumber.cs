namespace Game.Match.Hud;

/// <summary>A number on a label. Gauges are looked at sixty times a second: only a new number makes a new text.</summary>
public struct ShownNumber
{
    int? _value;
    string? _format;

    public void Show(UILabel label, int value, string format = "n0")
    {
        if (value == _value && format == _format)
            return;

        (_value, _format) = (value, format);
        label.text = value.ToString(format, CultureInfo.CurrentCulture);
    }

    /// <summary>Somebody else wrote on the label.</summary>
    public void Forget() => _value = null;
}

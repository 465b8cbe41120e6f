namespace Game.Features.Clans.Leading;

/// <summary>A field for star points that a clan asks for. It counts once the player goes on. Cleared, it asks for nothing; what is no number becomes the last one again.</summary>
public sealed class StarPointInput : SceneComponent
{
    int _most, _cleared;

    public UIInput field = null!;

    [Runtime] public int Value { get; private set; }

    /// <summary>The player has entered another number.</summary>
    public event Action? Changed;

    /// <param name="cleared">What the empty field stands for.</param>
    public void Show(int value, int most, int cleared = 0) => (Value, _most, _cleared, field.value) = (value, most, cleared, $"{value}");

    public void OnSubmit()
    {
        var (text, before) = (field.value.Trim(), Value);
        if (text.Length == 0)
            Value = _cleared;
        else if (text.All(char.IsAsciiDigit))
            Value = int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? Math.Min(number, _most) : _most;
        else
            "FeedbackToast_JoinStarPointInputGuide01".ShowToast();
        field.value = $"{Value}";
        if (Value != before)
            Changed?.Invoke();
    }

    protected override void Created() => field.onDeselected.Add(OnSubmit);
}

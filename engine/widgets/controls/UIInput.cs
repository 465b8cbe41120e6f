namespace Engine;

/// <summary>A line that the player types.</summary>
public class UIInput : SceneComponent
{
    /// <summary>The input whose events run now.</summary>
    public static UIInput? current { get; protected set; }

    /// <summary>The input that gets the keys.</summary>
    public static UIInput? selection => throw new NotImplementedException();

    public Widget? label;

    /// <summary>Shown while the value is empty.</summary>
    public string defaultText = "";

    /// <summary>0: as many as one likes.</summary>
    public int characterLimit;
    public bool selectAllOnFocus = true;

    /// <summary>Shows dots in place of a password.</summary>
    public bool hidden;

    public EventList onChange = new(), onSubmit = new(), onSelected = new(), onDeselected = new();

    /// <summary>Is asked for each new character: the text so far, its place there, the character. 0 refuses it.</summary>
    [Runtime] public Func<string, int, char, char>? validator;

    public string value { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    [Runtime] public bool isSelected { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>What is left of a text when each character goes past the <see cref="validator"/>.</summary>
    public string Validate(string text) => throw new NotImplementedException();
}

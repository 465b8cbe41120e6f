namespace Game.Match.Hud;

/// <summary>The key that does the same as the button on which it lies.</summary>
public sealed class KeyHint : SceneComponent
{
    public UILabel key = null!;

    /// <summary>As in <c>input.yaml</c>.</summary>
    public string button = "";

    /// <summary>Which of its keys: those of the left side come first.</summary>
    public int place;

    /// <summary>The game asks for this key now: also who wants no hints must know it.</summary>
    public bool isAsked;

    /// <summary>The player wants to see them on his buttons, or not any more.</summary>
    public static void RefreshAll() => SceneObject.FindAll<KeyHint>(hiddenToo: true).FindAll(static hint => hint.isInMatch).ForEach(static hint => hint.Refresh());

    protected override void Started() => Refresh();

    public void Show(string ofButton, int atPlace)
    {
        (button, place) = (ofButton, atPlace);
        Refresh();
    }

    /// <summary>Others stand in a lesson, or in a list of keys.</summary>
    bool isInMatch => !isAsked && sceneObject.GetAbove<UIRoundPanel>() != null;

    void Refresh()
    {
        var keys = NamedButtons.Keys(button);
        sceneObject.active = place < keys.Count && (Options.KeyHints || !isInMatch);
        if (place < keys.Count)
            key.text = NameOf(keys[place]);
    }

    static string NameOf(Key key) => key switch { Key.Left => "←", Key.Right => "→", Key.Up => "↑", Key.Down => "↓", Key.Return => "Enter", _ => KeyNames.Of(key) };
}

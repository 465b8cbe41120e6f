namespace Game.Match.Hud;

/// <summary>The key that does the same as the button on which it lies.</summary>
public sealed class KeyHint : SceneComponent
{
    public UILabel key = null!;

    /// <summary>As in <c>input.yaml</c>.</summary>
    public string button = "";

    /// <summary>Which of its keys: those of the left side come first.</summary>
    public int place;

    protected override void Started() => Refresh();

    public void Show(string ofButton, int atPlace)
    {
        (button, place) = (ofButton, atPlace);
        Refresh();
    }

    void Refresh()
    {
        var keys = NamedButtons.Keys(button);
        sceneObject.active = place < keys.Count;
        if (place < keys.Count)
            key.text = NameOf(keys[place]);
    }

    static string NameOf(Key key) => key switch { Key.Left => "←", Key.Right => "→", Key.Up => "↑", Key.Down => "↓", _ => KeyNames.Of(key) };
}

namespace Engine.Tests;

/// <summary>Writes down which of its hooks run, until a frame is over.</summary>
public class Diary : SceneComponent
{
    public static readonly List<string> pages = [];

    public string prefix = "";

    public static string Take()
    {
        var text = string.Join(' ', pages);
        pages.Clear();
        return text;
    }

    public void Write(string word) => pages.Add(prefix + word);

    protected override void FieldsSet() => Write("FieldsSet");
    protected override void Created() => Write("Created");
    protected override void Enabled() => Write("Enabled");
    protected override void Disabled() => Write("Disabled");
    protected override void Started() => Write("Started");
    protected override void EachFrame() => Write("EachFrame");
    protected override void LateFrame() => Write("LateFrame");
    protected override void Destroyed() => Write("Destroyed");
}

/// <summary>A component that does what the test tells it to.</summary>
public sealed class Actor : SceneComponent
{
    public Action? eachFrame, eachFixedStep, lateFrame, disabled;

    public static Actor New(string name = "Actor", Transform? parent = null) => new SceneObject(name, parent).Add<Actor>();

    protected override void EachFrame() => eachFrame?.Invoke();
    protected override void EachFixedStep() => eachFixedStep?.Invoke();
    protected override void LateFrame() => lateFrame?.Invoke();
    protected override void Disabled() => disabled?.Invoke();
}

namespace Desktop;

/// <summary>Texts in all styles and scripts.</summary>
public sealed class LettersStage : IStage
{
    public string Name => "letters";

    public void Open() { }
}

namespace Velmora.UI;

/// <summary>Tells what a completed collection of costumes brings.</summary>
public sealed class ToastCollection : Toast
{
    /// <summary>Key of the text that names whom the collection is for.</summary>
    public string characterName { get; private init; } = "";
    public string effectInformation { get; private init; } = "";

    /// <summary>How much more of it there is.</summary>
    public int effectValue { get; private init; }

    public static ToastCollection Create(string listName, string effectInfo, int value) =>
        new() { characterName = listName, effectInformation = effectInfo, effectValue = value };

    public void ShowCollectionInfo() => Show();

    protected override void AddTo(UIManager ui) => ui.Add(this);
}

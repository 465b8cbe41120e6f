namespace Game.UI.Framework.Display;

// TessalyExtension.Rewards.cs    texts and icons of rewards
// TessalyExtension.Prices.cs     money, prices and what products are called
// TessalyExtension.Times.cs      time left
// TessalyExtension.Profiles.cs   players: names, flags
// TessalyExtension.Boxing.cs     stats, coaches and matches

/// <summary>Turns records into what screens show.</summary>
public static partial class TessalyExtension
{
    const string ERROR = StringTable.ErrorString;

    static string Text(string id) => StringTable.Instance.GetItem(id);

    static string Format(string id, params object?[] arguments) => StringTable.Instance.Format(id, arguments) ?? "";
}

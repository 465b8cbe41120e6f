namespace Game.Net;

/// <summary>Looks in each answer of the server for what it told of its matters. Whoever has this is found by itself.</summary>
public interface IAnswerReader
{
    static abstract void ReadAnswer(JsonData answer);
}

/// <summary>
/// What any answer may tell of the player beside what was asked for. Each owner takes his own keys, before the listener of the
/// request runs; no service needs to think of it.
/// </summary>
static class AnswerNews
{
    /// <summary>The account comes first: the others look at it.</summary>
    static readonly Action<JsonData>[] _readers =
    [
        .. typeof(AnswerNews).Assembly.GetTypes()
            .Where(type => type.IsClass && type.IsAssignableTo(typeof(IAnswerReader)))
            .OrderBy(type => type != typeof(AccountDataManager)).ThenBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => type.GetMethod(nameof(IAnswerReader.ReadAnswer))!.CreateDelegate<Action<JsonData>>()),
    ];

    public static void Read(JsonData answer) => Array.ForEach(_readers, read => read(answer));
}

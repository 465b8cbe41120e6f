namespace Rules.Leagues;

/// <summary>Guests fight in the league now and then: boxers out of a table, each for players of about his star points.</summary>
public static class MatchEvent
{
    /// <summary>Each so many searches a guest comes; −1 while there are none.</summary>
    public static int TriggerCount => GameCustomTable.Instance.GetMatchEventTriggerCount();

    /// <summary>Up to the first number that is none of theirs. Only the server has their table.</summary>
    public static List<MatchBotData> EventBotList => [.. Numbers.Select(number => (MatchBotData?)MatchBotTable.Instance.Get(number)).TakeWhile(bot => bot != null).OfType<MatchBotData>()];

    static IEnumerable<int> Numbers => GameCustomTable.Instance.GetMatchEventBotIDs().Split(',')
        .Select(id => int.TryParse(id, CultureInfo.InvariantCulture, out var number) ? number : -1).TakeWhile(number => number > 0);

    public static bool IsEventBot(long botId) => Numbers.Any(number => number == botId);
}

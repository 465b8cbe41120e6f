namespace Career;

/// <summary>The first thing that he hears in the lobby: who came to his boxer while he was away, and how it ended.</summary>
sealed class HearOfVisitors : IHabit
{
    DateTime _latest;

    public int Order => 0;

    public void Act(Player player)
    {
        if (!player.IsFirstToday(this))
            return;

        // Some bouts may go on still.
        JsonData? answer;
        do
            answer = player.Send(ZRServiceAddress.url_requestChallengerMatchLog);
        while (answer != null && (int)answer["MATCH_LOG_UNDERWAY"]! > 0);

        var news = player.Account.Get<ChallengeLog>().Matches.FindAll(match => match.MATCH_TYPE == eMatchType.DEFEND_MATCH && match.MATCH_DATE > _latest);
        news.ForEach(match => player.Today.Visited(match.WIN, match.LOOTED_GOLD));
        _latest = news.Select(match => match.MATCH_DATE).Append(_latest).Max();
    }
}

namespace Career;

/// <summary>Asks once a session what the last week in the league was worth.</summary>
sealed class TakeLeaguePay : IHabit
{
    DateTime _asked;

    public int Order => 15;

    public void Act(Player player)
    {
        if (_asked == player.Now.Date)
            return;

        _asked = player.Now.Date;
        player.Send("DivisionLeague/RequestPrevReward");
    }
}

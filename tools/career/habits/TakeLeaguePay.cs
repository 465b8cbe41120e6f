namespace Career;

/// <summary>Asks once a session what the last week in the league was worth.</summary>
sealed class TakeLeaguePay : IHabit
{
    public int Order => 15;

    public void Act(Player player)
    {
        if (!player.IsFirstToday(this))
            return;

        player.Send("DivisionLeague/RequestPrevReward");
        player.Send("DivisionLeague/RequestPrevReward", ("IS_READ", true));
    }
}

using static Rules.Wire.ZRServiceAddress.TagMatch;

namespace Career;

/// <summary>On two evenings a week he takes both of his boxers to the laboratory, and the box that they win.</summary>
sealed class VisitLaboratory : IHabit
{
    /// <summary>What the reader of tools/bouts scores for each level of strength.</summary>
    const int PointsOfStrength = 260;

    public int Order => 61;

    public void Act(Player player)
    {
        if (player.Now.DayOfWeek is not (DayOfWeek.Thursday or DayOfWeek.Sunday) || !player.Account.IsOpen("TagMatch") || !player.IsFirstToday(this))
            return;

        List<TagMatchCharacterInfo> team = [.. player.Account.Get<Boxers>().Presets.OrderByDescending(boxer => boxer.Main).Take(2)
            .Select((boxer, place) => new TagMatchCharacterInfo { order = place, character_id = boxer.Character_id })];
        var season = Server.Calendar.At(SeasonKind.Tag, player.Now).Number * 2;
        if (team.Count < 2 || player.Send(url_requestGameStart, ("SEASON_ID", season), ("TAG_CHARACTER_LIST", team)) == null)
            return;

        player.Remember("tag");
        player.SpendMatch();
        player.Send(url_requestGameResult, ("CLEAR_LAST_ORDERID", 6), ("MATCH_ANALYTICS", new TagMatchAnalytics
        {
            SeasonID = season, PlayedRoundTime = 90, Winner = eWinnerType.ENEMY, PlayerAnalytics = new() { successfulAttacksCount = 34 },
            BASIC_ATTACK_HIT_SCORE = (int)(PointsOfStrength * Strength.Of(AccountDataManager.UserData!).Total),
        }));
        player.Send(url_requestGameRetry, ("RETRY", false));
        player.Send(url_requestGameSweep, ("SEASON_ID", season));
    }
}

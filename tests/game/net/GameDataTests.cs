namespace Game.Tests.Net;

public sealed class GameDataTests : ClientTests
{
    /// <summary>What every player has, with nothing in it.</summary>
    const string Least = """
        "PLAY_RECORD":[],"TRAINING_DATA":{},"CHARACTER_STAT":{},"SKILL_DATA":[],"USER_DATA":{},"USER_INVENTORY":[],"GEAR_LIST":[],
        "PURCHASED_GEARS":[],"ARCADE_PROGRESS":[],"ACHIEVEMENTS":[],"REPEAT_ACHIEVEMENTS":[],"COACHES":[],"MATCH_LOG":[],"SKILL_SLOTS":[],
        "PURCHASED_SKILLS":[],"TUTORIAL_LIST":[],"INGAME_EVENT_LIST":[],"GACHA_DISCOUNT_LIST":[],"RANKING_REFRESH_TIME":5,
        "CLAN_LEVEL_TABLE":[],"RESOURCE_LIST":[],"COSTUME_SET_LIST":[],
        "EQUIPPED_GLOVE":{},"EQUIPPED_COSTUMES":[],"EQUIPPED_GEAR_SLOT":[]
        """;

    [Test]
    public void TheBestOfTheGroupComeFirst()
    {
        var ranking = Load("""
            "DIVISION_RANKING":[{"MEMBER_IDX":1,"SCORE":3},{"MEMBER_IDX":2,"SCORE":7},{"MEMBER_IDX":3,"SCORE":7},{"MEMBER_IDX":4,"SCORE":9}]
            """).it.Get(DivisionLeagueManager.DIVISION_RANKING)!;

        Assert.That(Enumerable.Range(0, ranking.Count).Select(i => ranking[i]!.MEMBER_IDX), Is.EqualTo(new[] { 4, 2, 3, 1 }));
    }

    [Test]
    public void AnEventIsReadAsItsKind()
    {
        var events = Load("""
            "GAME_EVENT":[{"EVENT_TYPE":"LongtermLogin","COMPLETE_DAY_COUNT":7},{"EVENT_TYPE":"WebEvent","IMAGE_URL":"a"},{"EVENT_TYPE":"Ticket"}]
            """).it.Get(EventManager.GAME_EVENT)!;

        Assert.That(events.Select(e => e!.GetType()), Is.EqualTo(new[] { typeof(GameEventAttend), typeof(GameEventWeb), typeof(GameEvent) }));
        Assert.That(((GameEventAttend)events[0]!).complete_day_count, Is.EqualTo(7));
    }

    [Test]
    public void WhatIsNotThereHasADefaultOrIsMissing()
    {
        var (result, it) = Load("\"BLINDMATCH_ON\":true,\"BIO_INFO_LIST\":null");

        Assert.That(result.isSuccess, Is.True);
        Assert.That((it.Get(DivisionLeagueManager.BLINDMATCH_ON), it.Get(AiManager.LOSING_STREAK)), Is.EqualTo((true, 0)));
        Assert.That((it.Contains(BioGearManager.BIO_INFO_LIST), it.Get(BioGearManager.BIO_INFO_LIST)), Is.EqualTo((false, (List<BioInfo>?)null)));
    }

    [Test]
    public void NobodyStartsOnHalfAPlayer()
    {
        var (result, _) = Load("\"X\":0", least: Least.Replace("\"GEAR_LIST\"", "\"OTHER\""));

        Assert.That((result.isSuccess, result.detailMessage), Is.EqualTo((false, "The game data lack GEAR_LIST.")));
        Assert.That(Log.TakeErrors(), Has.Length.EqualTo(1));
    }

    [Test]
    public void TheTraceOfTheShopIsSentOnce()
    {
        CommonUtil.SetString("TrackingIndicators", "3:R");
        Load("\"X\":0");
        Assert.That((string)_client.server.last.Body["TRACKING_INDICATOR"], Is.EqualTo("3:R"));

        Load("\"X\":0");
        Assert.That(_client.server.last.Body.ContainsKey("TRACKING_INDICATOR"), Is.False);
    }

    /// <summary>The server gives back what a match cost of which nobody heard: once.</summary>
    [Test]
    public void WhatNobodyHeardOfIsToldUntilTheServerKnows()
    {
        GameService.Unheard = "ArcadeMatch/requestGameStart";
        Load("\"X\":0", least: Least.Replace("\"GEAR_LIST\"", "\"OTHER\""));
        Log.TakeErrors();
        Assert.That((string)_client.server.last.Body["UNHEARD"], Is.EqualTo("ArcadeMatch/requestGameStart"));
        Load("\"X\":0");
        Assert.That((string)_client.server.last.Body["UNHEARD"], Is.EqualTo("ArcadeMatch/requestGameStart"), "he had no answer yet that helped");
        Load("\"X\":0");
        Assert.That(_client.server.last.Body.ContainsKey("UNHEARD"), Is.False);
    }

    (QuorinsResult result, Intent it) Load(string more, string least = Least)
    {
        (QuorinsResult, Intent) loaded = default;
        GameService.LoadGameData(0, null, (result, it) => loaded = (result, it));
        _client.server.last.Answer($$"""{"RESULT":0,{{least}},{{more}}}""");
        _client.Run();
        return loaded;
    }
}

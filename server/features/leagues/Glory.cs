using Server.Features.Matches.Master;

namespace Server;

/// <summary>
/// Who wins the most star points in a week is its champion, and whoever is the first to be it so many times holds a record. Each record that
/// is reached brings a gift for everybody.
/// </summary>
public sealed class Glory : IFeature, IHappens, IHearsDeeds
{
    /// <summary>Star points that a usual match brings.</summary>
    const double Typical = 6;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.Glory.url_requestGlobalGlory, request => request.Tell("GLORY_LIST", RecordsOf(request.Account)));
        table.On(ZRServiceAddress.Glory.url_requestGlobalAchievementRewardInfo, TellTaken);
        table.On(ZRServiceAddress.Glory.url_requestGlobalAchievementRewardGet, request =>
        {
            var (account, id) = (request.Account, request.Int("ACHIEVEMENT_ID"));
            var record = GlobalAchievementTable.Instance.GetGlobalAchievementReward(request.Int("GLORY_ID"), id);
            request.Require(record != null, $"There is no such record {id}");
            request.Require(RecordsOf(account).Exists(one => one.ID == id) && !account.Get<GloryBook>().Taken.Exists(one => one.ID == id),
                "Nobody holds this record, or it was celebrated", ExceptionCodes.ACHIEVEMENT_NOT_NOW);
            account.Change<GloryBook>().Taken.Add(new() { ID = id, submitdate = request.Now });
            request.Tell("REWARD_ITEM_INFO", (record!.Rewards ?? []).SelectMany(reward => account.Give(reward, request.Now)).ToList());
            TellTaken(request);
        });
    }

    public void AddGameData(Request request)
    {
        if (request.Account.Get<GloryBook>().Week == 0)
            request.Account.Change<GloryBook>().Week = Calendar.At(SeasonKind.League, request.Now).Number;

        var book = request.Account.Get<GloryBook>();
        request.Tell("TOP_RECORD_INFO", book.Champions.Concat(book.KnockoutChampions).Concat(book.MasterChampions).Distinct().ToDictionary(one => one, one => new TotalWinCnt
        {
            div_win_cnt = book.Champions.Count(other => other == one), knock_win_cnt = book.KnockoutChampions.Count(other => other == one),
            mleague_win_cnt = book.MasterChampions.Count(other => other == one),
        }));
    }

    public void Hear(Account account, Deed deed, long amount, int detail)
    {
        if (deed == Deed.GainStarPoints && account.Get<GloryBook>().Week > 0)
            account.Change<GloryBook>().Points += amount;
    }

    public DateTime Next(Account account) => account.Get<GloryBook>().Week is > 0 and var week ? Calendar.Of(SeasonKind.League, week).End : DateTime.MaxValue;

    /// <summary>The week has its champion.</summary>
    public void Happen(Account account, DateTime due)
    {
        var book = account.Change<GloryBook>();
        book.Champions.Add(Board.Of(account, Calendar.Of(SeasonKind.League, book.Week), book.Points, Typical).Top(1)[0].Who.Number);
        var run = Calendar.At(SeasonKind.Knockout, due.AddSeconds(-1));
        book.KnockoutChampions.Add(
            Board.Of(account, run, account.Home.World<SeasonPoints>().Find(run, account.MemberIdx)?.Points ?? 0, Knockouts.Typical).Top(1)[0].Who.Number);
        (book.Week, book.Points) = (book.Week + 1, 0);

        // A season of the masters takes longer than a week. Of their leagues he sees the one in which he would be.
        var masters = MasterDays.Season(MasterDays.Season(due).Number - 1);
        if (book.MasterSeason == masters.Number)
            return;
        book.MasterSeason = masters.Number;
        book.MasterChampions.Add(MasterCup.Of(account.Home, masters, MasterCup.BandOf(account.Get<ProfileData>().Score)).WinnerOf(eMasterLeaguePredictionType.FINAL_VOTE, due));
    }

    static void TellTaken(Request request) => request.Tell("USER_REWARD_INFO", request.Account.Get<GloryBook>().Taken);

    /// <summary>The records that somebody holds.</summary>
    static List<GlobalAchievementInfo> RecordsOf(Account account)
    {
        var book = account.Get<GloryBook>();
        return [.. RecordsOf(account, eGlobalAchievementType.LeagueChampion_Count, book.Champions), .. RecordsOf(account, eGlobalAchievementType.KOChampion_Count, book.KnockoutChampions)];
    }

    static List<GlobalAchievementInfo> RecordsOf(Account account, eGlobalAchievementType type, List<long> champions)
    {
        var (weeks, records) = (new Dictionary<long, int>(), new List<GlobalAchievementInfo>());
        var rows = GlobalAchievementTable.Instance.GlobalAchievement.SelectMany(kind => GlobalAchievementTable.Instance.GetBoxItems(kind.GroupID) ?? [])
            .Where(row => row.Type == type).ToList();
        foreach (var champion in champions)
        {
            CommonLogicFunc.IncrementCount(weeks, champion, 1);
            foreach (var row in rows.Where(row => row.Value == weeks[champion]))
                if (!records.Exists(record => record.ID == row.ID) && account.People.Find(champion) is { } holder)
                    records.Add(new()
                    {
                        ID = row.ID, member_idx = champion, NAME = holder.Name, NATION_ID = holder.Country, THUMBNAIL_URL = holder.Picture, Frame_ID = holder.Frame, Nick_ID = holder.Nick,
                    });
        }
        return records;
    }
}

/// <summary>The champions of the weeks that a player has seen.</summary>
public sealed class GloryBook
{
    /// <summary>The week that runs, and the star points that the player has won in it.</summary>
    [JsonAttrib] public int Week { get; set; }
    [JsonAttrib] public long Points { get; set; }
    [JsonAttrib] public List<long> Champions { get; set; } = [];

    /// <summary>Of the knock-out, week by week.</summary>
    [JsonAttrib] public List<long> KnockoutChampions { get; set; } = [];

    /// <summary>Of the master league, and the last season that has one.</summary>
    [JsonAttrib] public List<long> MasterChampions { get; set; } = [];
    [JsonAttrib] public int MasterSeason { get; set; }
    [JsonAttrib] public List<GlobalAchievementRewardInfo> Taken { get; set; } = [];
}

using Game.Features.Clans;
using Game.Tests.UI.Answers.States;
using Server;
using Server.Tests;

namespace Game.Tests.UI.Answers.Together;

/// <summary>The screens of clans: for who looks for one, and for who leads it.</summary>
public sealed class ClanPressTests : PressedTogether
{
    TestPlayer _berta = null!;

    [SetUp]
    public void Meet()
    {
        _unread += Further;
        _berta = Meet("Berta");
        Change(Anna, account => account.Change<PlayerWealth>().SCoin = 20_000);
        ComeAnew();
    }

    /// <summary>She leads Berta and some of the gym.</summary>
    void Found()
    {
        ClanManager.instance.CreateClan(isCash: false, "Two Corners", "Clanmark3", "We hit hard", isAutoJoin: true, "en_US", 0, () => { });
        Wait();
        _berta.Send("Clan/JoinClanMember", ("CLAN_IDX", ClanManager.instance.ClanIdx));
        Change(Anna, account =>
        {
            var clan = account.Home.Clans.Change(account.Home.Clans.Of(Anna)!);
            foreach (var person in account.Home.People.Near(1200, 400).Where(person => person.Clan == 0).Take(5))
                account.Home.Clans.Enter(clan, person.Number);
            account.Change<Bag>().Gear.AddRange(GearItemTable.Items.Values.Where(row => row.HappyPointValue > 300).Take(2)
                .Select((row, place) => new GearItem { sn = 900 + place, id = row.itemID, level = 1 }));
        });
        ComeAnew();
    }

    /// <summary>In the end she is in one, whose others go on giving.</summary>
    [ToldIn("presses/noclan")]
    public void OfWhoHasNone()
    {
        foreach (var page in new[] { "FoundButton", "BestButton" })
            PressBehind("ClanCreatePanel", depth: 0, page);
        PressBehind("ClanCreatePanel", depth: 0, "FoundButton", "form/mark");
        PressBehind("ClanCreatePanel", depth: 0, "FindButton", "filter");
        PressAll("ClanCreatePanel");
        ComeAnew();
    }

    [ToldIn("presses/clan")]
    public void OfHerOwn()
    {
        Found();
        PressAll("ClanHubPanel", "ClanGrowthPanel", "ClanVehiclePanel", "ClanDonationPanel", "ClanInfoPanel", "ClanManagementPanel");
        foreach (var page in new[] { "Givers", "Season", "box", "row" })
            PressBehind("ClanGrowthPanel", depth: 0, page);
        PressBehind("ClanDonationPanel", depth: 0, "all");
        foreach (var page in new[] { "SkillButton", "SearchButton" })
            PressBehind("ClanInfoPanel", depth: 0, page);
        foreach (var page in new[] { "MembersButton", "InfoTab/mark" })
            PressBehind("ClanManagementPanel", depth: 0, page);
    }

    [ToldIn("presses/clanbattle")]
    public void OfBattles()
    {
        Found();
        PressAll("ClanBattleMainPanel", "ClanBattleInfoPanel", "ClanMainPanel");
        foreach (var page in new[] { "Battles", "Clans" })
            PressBehind("ClanBattleInfoPanel", depth: 0, page);
        foreach (var page in new[] { "Members", "Best" })
            PressBehind("ClanMainPanel", depth: 0, "league", page);
    }
}

using System.Reflection;
using Engine;
using Game.Features.Matches.Ranker;
using Server;
using Server.Features.Matches.Rival;

namespace Game.Tests.UI.Answers.Together;

/// <summary>Wherever somebody shows, he has his own picture and frame, and his name the colours that he wears.</summary>
public sealed class FaceTests : PlayedTogether
{
    /// <summary>With faces of players.</summary>
    static readonly string[] _places =
    [
        "SocialMode", "DefenseRecordMode", "LeaderBoardMode", "BattleLaboratoryRankMode", "KnockoutMode", "RivalLeagueMemberList", "RivalGameTargetSelect",
        "MasterLeagueHub", "MasterLeagueLastSeasonRank", "MasterLeagueTargetDefenseCharacterInfo", "MasterLeagueTargetUserSelect", "BossBattleRank", "ClanHub",
        "ClanGrowthMode", "ClanBattleMain", "ClanBattleInfoMode", "ClanInfoMode", "ClanBossBattleMain", "LeaguePlayerSearch", "GameResult", "GameResultLeague",
        "FriendlyMatchGameResult", "LeagueUpMatchEachResult", "GlobalAchievementMode",
    ];

    static readonly FieldInfo _member = typeof(UIProfileIcon).GetField("_memberIndex", BindingFlags.Instance | BindingFlags.NonPublic)!;

    readonly List<string> _wrong = [];

    /// <summary>Anna has friends, a clan and a place in each league, but not yet one against the boss. Somebody else holds a record.</summary>
    [Test]
    public void EverybodyLooksLikeHimself()
    {
        Change(Anna, account =>
        {
            var player = account.Change<ProfileData>();
            (player.Level, player.Score, player.Gold, player.FrameID, player.NickID) = (31, 1200, 100_000, 85004, 86003);
            account.Change<RivalRun>().Grade = 5;
            account.Home.ChangeWorld<GloryBook>().Champions = [account.Home.People.Near(1500, 1).First().Number];
            foreach (var other in account.Home.People.Near(1500, 5))
            {
                account.Change<FriendBook>().Befriend(other.Number);
                account.Change<ChallengeLog>().Add(new() { MATCH_TYPE = eMatchType.DEFEND_MATCH }, other, account.Now);
            }
        });
        ComeAnew();
        Goto("ClanCreateMode");
        Press("FoundButton");
        Write("nameInput", "Two Corners");
        Press("okBtn");
        foreach (var place in _places)
            Look(place, () => GameManager.Goto(place));
        Look("her group", UIGroupMatchPopup.Show);
        Look("the leagues", () => UIPopupShortcut.ShowRankInfoPopup(0));
        Assert.That(_wrong, Is.Empty);
    }

    /// <summary>Told anew how they look, nothing changes.</summary>
    void Look(string place, Action open)
    {
        open();
        Wait();
        var people = new Dictionary<string, Person>();
        foreach (var icon in Top.AllBelow<UIProfileIcon>().Where(icon => icon.sceneObject.isShown))
            if (Find((long)_member.GetValue(icon)!) is { } who)
            {
                people[who.Name] = who;
                Compare(who, () => string.Join(' ', Looks.Of(icon.sceneObject).Values.Where(look => look is not ("" or Looks.Hidden)).Order(StringComparer.Ordinal)),
                    () => icon.Set(who.Picture, who.Number, who.Frame));
            }
        foreach (var name in Top.AllBelow<UILabelGradient>().Where(name => name.sceneObject.isShown))
            if (people.TryGetValue(name.text ?? "", out var who))
                Compare(who, () => $"{name.color} {name.applyGradient} {name.gradientLeftTop}", () => name.ApplyNickNameStyle(who.Nick));
        if (people.Count == 0)
            _wrong.Add($"{place}: nobody shows");

        void Compare(Person who, Func<string> look, Action tell)
        {
            var before = look();
            tell();
            if (look() != before)
                _wrong.Add($"{place}: {who.Name} shows {before}, and wears {look()}");
        }
    }

    Person? Find(long member)
    {
        Person? found = null;
        if (member > 0)
            Change(Anna, account => found = account.Home.People.Find(member));
        return found;
    }
}

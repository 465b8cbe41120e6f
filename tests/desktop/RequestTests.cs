using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using Server;

namespace Desktop.Tests;

public sealed class RequestTests
{
    /// <summary>Asked by what nobody can reach yet; the list gets shorter with each feature.</summary>
    static readonly string[] _later =
    [
        "Stamp/Event", "/GameItem/requestPurchaseCostume", "GameItem/requestGearDonate", "GameItem/RequestUseGearSelect", "MatchBase/GetDivisionRankingProfileData",
        "Gameitem/DownloadGameitemInfo", "Achievement/RequestRepeatAchievementList", "Achievement/RequestCompleteRepeatAchievement",
        "Achievement/RequestUpdateRepeatAchievement", "DivisionLeague/RequestDivisionTopRanking", "Clan/RequestSendClanChat", "Clan/RequestGetClanChatList",
        "ClanBoss/RequestClanBattleQuickResult", "MasterLeague/requestMasterLeagueScoreRankers", "TagMatch/RequestGameSweep",
    ];

    /// <summary>A path in code becomes a text of the program file, so whatever the game can ask stands there.</summary>
    [Test]
    public void TheServerKnowsEveryRequestOfTheGame()
    {
        using var file = new PEReader(File.OpenRead(typeof(GameManager).Assembly.Location));
        var texts = file.GetMetadataReader();
        var asked = new HashSet<string>();
        for (var text = MetadataTokens.UserStringHandle(1); !text.IsNil; text = texts.GetNextHandle(text))
            asked.Add(texts.GetUserString(text));

        var table = new RequestTable();
        foreach (var feature in typeof(GameServer).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IFeature))))
            ((IFeature)Activator.CreateInstance(feature)!).AddTo(table);

        var unknown = PathsOf(typeof(ZRServiceAddress)).Where(asked.Contains).Where(path => table.Find(path) == null).Except(_later).ToArray();
        Assert.That(unknown, Is.Empty, () => string.Join('\n', unknown));
    }

    static IEnumerable<string> PathsOf(Type addresses) => addresses.GetFields().Where(field => field.IsLiteral).Select(field => field.GetRawConstantValue()).OfType<string>()
        .Concat(addresses.GetNestedTypes().SelectMany(PathsOf));
}

using System.Reflection;
using Game.Tests.Net;

namespace Game.Tests.UI.Answers;

/// <summary>
/// What the server hears of each request of each service: services.txt says it with the names of what was told, so nothing takes the place of something else.
/// </summary>
public sealed class ServiceTests : ClientTests
{
    /// <summary>Who asks, and the keys of his device.</summary>
    internal static readonly string[] Envelope = ["SESSION_KEY", "MEMBER_IDX", "SEQ", "STORE_ID", "PLATFORM_INFO"];

    [Test]
    public void TheServerHearsWhatItWasTold()
    {
        Told.Forget();
        GameManager.searchedPlayerData = new BasePlayerDataBuilder(new MatchUserProfile { MemberIdx = 12, Character_preset_data = new() { Character_id = 1001, Main = true } }).Build();
        _client.server.onRequest = (_, _) => """{"RESULT":7}""";
        var heard = Requests().SelectMany(request => new[] { true, false }.Select(flag => Ask(request, flag)).OfType<string>().Distinct()).ToArray();

        Told.Compare("services.txt", heard);
    }

    /// <summary>A login is no request like others.</summary>
    static IEnumerable<MethodInfo> Requests() =>
        from service in typeof(ServiceBase).Assembly.GetTypes()
        where service.IsSubclassOf(typeof(ServiceBase)) && !service.IsAbstract && service != typeof(GameService)
        from request in service.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly)
        where request.ReturnType == typeof(void) && !request.IsSpecialName
        where request.GetParameters() is { Length: > 0 } told && !Array.Exists(told, one => one.ParameterType is { IsClass: true, IsAbstract: true })
        orderby service.Name, request.Name, $"{request}"
        select request;

    /// <summary>None where nothing is told, or nothing asked.</summary>
    string? Ask(MethodInfo request, bool flag)
    {
        var (before, known) = (_client.server.calls.Count, new Told(flag));
        request.Invoke(null, known.Make(request));
        _client.Run();
        if (_client.server.calls.ElementAtOrDefault(before) is not { } call)
            return null;

        var told = string.Concat(call.Body.Keys.Except(Envelope).Select(key => $" {key} {Shorten(call.Body[key])}"));
        return told == "" ? null : $"{request.DeclaringType!.Name}.{request.Name}: {call.Path}{known.Name(told)}";
    }

    /// <summary>One member is enough to know a record again.</summary>
    static string? Shorten(JsonData? heard) => heard is { IsObject: true } ? $"{{{string.Join(' ', heard.Keys.Take(1).Select(key => $"{key} {Shorten(heard[key])}"))}}}"
        : heard is { IsArray: true } ? $"[{string.Join(' ', heard.Select(Shorten))}]" : heard?.ToJson();
}

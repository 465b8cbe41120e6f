using System.Collections;
using System.Linq.Expressions;
using System.Reflection;

namespace Game.Tests.Net;

/// <summary>
/// Each request of each service is told 3, 4, 5 and so on: services.txt holds what the server hears, so nothing takes the place of something else. Where a
/// change is meant, CHOICES=learn ./test --filter ServiceTests writes the file anew.
/// </summary>
public sealed class ServiceTests : ClientTests
{
    /// <summary>Who asks, and the keys of his device.</summary>
    static readonly string[] _envelope = ["SESSION_KEY", "MEMBER_IDX", "SEQ", "STORE_ID", "PLATFORM_INFO"];

    int _number;
    bool _flag;

    [Test]
    public void TheServerHearsWhatItWasTold()
    {
        _client.server.onRequest = (_, _) => """{"RESULT":7}""";
        var heard = Requests().SelectMany(request => new[] { true, false }.Select(flag => Ask(request, flag)).OfType<string>().Distinct()).ToArray();

        var file = Path.Combine(OwnContent.Checkout(), "tests", "game", "net", "services.txt");
        if (Environment.GetEnvironmentVariable("CHOICES") == "learn")
            File.WriteAllLines(file, heard);
        var known = File.ReadAllLines(file);
        Assert.That((heard.Except(known), known.Except(heard)), Is.EqualTo((Array.Empty<string>(), Array.Empty<string>())), "what is heard now, and what was");
    }

    /// <summary>A login is no request like others.</summary>
    static IEnumerable<MethodInfo> Requests() =>
        from service in typeof(ServiceBase).Assembly.GetTypes()
        where service.IsSubclassOf(typeof(ServiceBase)) && !service.IsAbstract && service != typeof(GameService)
        from request in service.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly)
        where request.ReturnType == typeof(void) && request.GetParameters() is { Length: > 0 } told && !Array.Exists(told, one => one.ParameterType is { IsClass: true, IsAbstract: true })
        orderby service.Name, request.Name, $"{request}"
        select request;

    /// <summary>None where nothing is told, or nothing asked.</summary>
    string? Ask(MethodInfo request, bool flag)
    {
        (var before, _number, _flag) = (_client.server.calls.Count, 2, flag);
        request.Invoke(null, [.. request.GetParameters().Select(one => Make(one.ParameterType))]);
        _client.Run();
        if (_client.server.calls.ElementAtOrDefault(before) is not { } call)
            return null;

        var told = string.Concat(call.Body.Keys.Except(_envelope).Select(key => $" {key} {Shorten(call.Body[key])}"));
        return told == "" ? null : $"{request.DeclaringType!.Name}.{request.Name}: {call.Path}{told}";
    }

    /// <summary>Of a record only what it was told.</summary>
    static string? Shorten(JsonData? heard) => heard is { IsObject: true }
        ? $"{{{string.Join(' ', heard.Keys.Where(key => heard[key]?.ToJson() is not (null or "0" or "0.0" or "false" or "[]" or "\"\"")).Select(key => $"{key} {Shorten(heard[key])}"))}}}"
        : heard?.ToJson();

    object? Make(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(bool))
            return !(_flag = !_flag);
        if (type == typeof(string))
            return $"{++_number}";
        if (type.IsEnum)
            return Enum.GetValues(type) is var values ? values.GetValue(++_number % values.Length) : null;
        if (type.IsPrimitive)
            return Convert.ChangeType(++_number, type);
        if (type.IsSubclassOf(typeof(Delegate)))
            return type.GetMethod("Invoke") is { } call
                ? Expression.Lambda(type, Expression.Default(call.ReturnType), call.GetParameters().Select(one => Expression.Parameter(one.ParameterType))).Compile()
                : null;
        if (type.IsAssignableTo(typeof(IEnumerable)) && (type.GetElementType() ?? type.GetGenericArguments().FirstOrDefault()) is { } item)
        {
            var list = Array.CreateInstance(item, 2);
            list.SetValue(Make(item), 0);
            list.SetValue(Make(item), 1);
            return type.IsInstanceOfType(list) ? list : Activator.CreateInstance(type, list);
        }
        if (type.GetConstructors().MinBy(one => one.GetParameters().Length) is not { } constructor)
            return null;

        // One number is enough to know a record again.
        var record = constructor.Invoke([.. constructor.GetParameters().Select(one => Make(one.ParameterType))]);
        if (type.GetProperties().FirstOrDefault(one => one.CanWrite && one.PropertyType.IsPrimitive && one.PropertyType != typeof(bool)) is { } first)
            first.SetValue(record, Make(first.PropertyType));
        return record;
    }
}

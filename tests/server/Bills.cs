using System.Reflection;
using System.Reflection.Emit;
using Game.Data;

namespace Server.Tests;

/// <summary>Finds the requests that take or give something, as the server's compiled code tells, and knows which of them a test has seen at work.</summary>
static class Bills
{
    const BindingFlags Everything = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>What players own moves through these alone.</summary>
    static readonly HashSet<(Type, string)> _tills =
    [
        (typeof(Purse), nameof(Purse.Pay)), (typeof(Purse), nameof(Purse.Give)), (typeof(Rewards), nameof(Rewards.Give)), (typeof(Rewards), nameof(Rewards.Award)),
        (typeof(Bag), nameof(Bag.Add)), (typeof(Bag), nameof(Bag.TryTake)), (typeof(Letters), nameof(Letters.Post)), (typeof(Films), nameof(Films.Use)),
    ];

    /// <summary>Whatever a client can ask for.</summary>
    public static IEnumerable<string> Paths => typeof(ZRServiceAddress).GetNestedTypes().Append(typeof(ZRServiceAddress)).SelectMany(type => type.GetFields())
        .Select(address => address.GetRawConstantValue()).OfType<string>().Distinct();

    public static string[] Missing()
    {
        var table = new RequestTable();
        foreach (var feature in typeof(GameServer).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IFeature))))
            ((IFeature)Activator.CreateInstance(feature)!).AddTo(table);

        return [.. Paths.Where(path => !TestPlayer.Answered.Contains(path.TrimStart('/')) && table.Find(path) is { } entry && MovesGoods(entry.Handler)).Order(StringComparer.Ordinal)];
    }

    /// <summary>Follows whatever the handler calls, and what it was given to call.</summary>
    static bool MovesGoods(Delegate handler)
    {
        var (open, seen) = (new Stack<MethodBase>(HandlersIn(handler).Select(one => one.Method)), new HashSet<MethodBase>());
        while (open.TryPop(out var method))
        {
            // The store makes the boxers of those whom nobody plays, with all that they have.
            if (!seen.Add(method) || method.DeclaringType?.Assembly != typeof(GameServer).Assembly || method.DeclaringType == typeof(AccountStore))
                continue;
            if (_tills.Contains((method.DeclaringType, method.Name)))
                return true;
            foreach (var called in CallsOf(method))
                open.Push(called);
        }
        return false;
    }

    static IEnumerable<Delegate> HandlersIn(Delegate handler) => handler.Target == null ? [handler]
        : [handler, .. handler.Target.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public).Select(field => field.GetValue(handler.Target)).OfType<Delegate>().SelectMany(HandlersIn)];

    static IEnumerable<MethodBase> CallsOf(MethodBase method)
    {
        var (types, own) = (method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null);
        foreach (var (step, operand) in CompiledCode.StepsOf(method.GetMethodBody()?.GetILAsByteArray() ?? []).Where(step => step.Code.OperandType == OperandType.InlineMethod))
        {
            var called = method.Module.ResolveMethod(operand, types, own)!;
            yield return called;

            // The body of a routine stands in a class that the compiler makes for it.
            if (step == OpCodes.Newobj && called.DeclaringType?.GetMethod("MoveNext", Everything) is { } body)
                yield return body;
        }
    }
}

using System.Reflection;
using System.Reflection.Emit;

namespace Game.Tests.UI.Answers;

/// <summary>What each request reads of its answer, found in the program itself.</summary>
sealed class AnswerKeys
{
    static readonly Dictionary<int, OpCode> _codes = typeof(OpCodes).GetFields(BindingFlags.Static | BindingFlags.Public).Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => (int)(ushort)code.Value);

    readonly ILookup<(Type, string), MethodBase> _bodies;
    readonly Dictionary<(Type, string), (Dictionary<string, Type> Keys, HashSet<(Type, string)> Calls, HashSet<(Type, string)> Readers)> _known = [];

    public AnswerKeys() => _bodies = typeof(ServiceBase).Assembly.GetTypes().Where(type => !type.ContainsGenericParameters)
        .SelectMany(type => type.GetMethods(BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)).OfType<MethodBase>()
        .Where(method => !method.ContainsGenericParameters).ToLookup(PlaceOf);

    /// <summary>With all that it asks other services for. Whoever is handed an answer may hand it on.</summary>
    public Dictionary<string, Type> Of(MethodBase method)
    {
        var (all, seen, next) = (new Dictionary<string, Type>(), new HashSet<(Type, string)>(), new Queue<(Type, string)>([PlaceOf(method)]));
        var isReader = IsReader(method);
        while (next.TryDequeue(out var place))
        {
            if (!seen.Add(place))
                continue;
            var (keys, calls, readers) = Read(place);
            foreach (var (key, type) in keys)
                all.TryAdd(key, type);
            foreach (var call in calls.Where(call => call.Item1.IsSubclassOf(typeof(ServiceBase)) || call.Item1 == place.Item1).Concat(isReader ? readers : []))
                next.Enqueue(call);
        }
        return all;
    }

    static bool IsReader(MethodBase method) => Array.Exists(method.GetParameters(), one => one.Name == "answer" && one.ParameterType == typeof(JsonData));

    /// <summary>A lambda belongs to the method in which it stands.</summary>
    static (Type, string) PlaceOf(MethodBase method)
    {
        var (type, name) = (method.DeclaringType!, method.Name);
        for (; type.DeclaringType is { } outer; type = outer)
            if (type.Name.StartsWith('<') && type.Name.IndexOf('>') is > 1 and var end)
                name = type.Name[..(end + 1)];
        return (type, name.StartsWith('<') ? name[1..name.IndexOf('>')] : name);
    }

    (Dictionary<string, Type> Keys, HashSet<(Type, string)> Calls, HashSet<(Type, string)> Readers) Read((Type, string) place)
    {
        if (_known.TryGetValue(place, out var known))
            return known;

        var (keys, calls, readers) = (new Dictionary<string, Type>(), new HashSet<(Type, string)>(), new HashSet<(Type, string)>());
        foreach (var method in _bodies[place])
        {
            // A key may be one of several.
            var (code, texts, picked) = (method.GetMethodBody()?.GetILAsByteArray() ?? [], new List<string>(), (string?)null);
            for (var at = 0; at < code.Length;)
            {
                var op = _codes[code[at] == 0xFE ? 0xFE00 | code[at + 1] : code[at]];
                at += op.Size;
                if (op.OperandType == OperandType.InlineString)
                    texts.Add(method.Module.ResolveString(BitConverter.ToInt32(code, at)));
                else if (op.OperandType == OperandType.InlineMethod && method.Module.ResolveMethod(BitConverter.ToInt32(code, at)) is { } called)
                {
                    if (called is { IsGenericMethod: true, Name: "ToObject" or "GetValue" or "Ask" } && called.GetGenericArguments() is [var type])
                        texts.ForEach(key => keys.TryAdd(key, type));
                    else if (called.DeclaringType == typeof(JsonData) && called is MethodInfo { Name: "op_Explicit", ReturnType: var plain } && picked != null)
                        keys.TryAdd(picked, plain);
                    else if (called.DeclaringType?.Assembly == typeof(ServiceBase).Assembly && !called.DeclaringType.IsGenericType)
                    {
                        calls.Add(PlaceOf(called));
                        if (IsReader(called))
                            readers.UnionWith(_bodies.Where(body => body.Key.Item1.IsAssignableTo(called.DeclaringType) && body.Key.Item2 == called.Name).Select(body => body.Key));
                    }
                    if (op == OpCodes.Call || op == OpCodes.Callvirt)
                    {
                        picked = called.Name == "get_Item" ? texts.LastOrDefault() : null;
                        texts.Clear();
                    }
                }
                at += op.OperandType switch
                {
                    OperandType.InlineNone => 0, OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1, OperandType.InlineVar => 2,
                    OperandType.InlineI8 or OperandType.InlineR => 8, OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at), _ => 4,
                };
            }
        }
        return _known[place] = (keys, calls, readers);
    }
}

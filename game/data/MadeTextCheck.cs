using System.Reflection;
using System.Reflection.Emit;

namespace Game.Data;

/// <summary>
/// Looks for texts whose ids are put together while the game runs, as <c>$"Clan_Position_{position}"</c>: where all that varies is one of the program's own
/// lists, each of its words wants a text. Of ids that end with a number out of a table <see cref="NeedCheck"/> knows.
/// </summary>
public sealed class MadeTextCheck : IContentCheck
{
    /// <summary>Of a list's words. Where fewer have a text, the id names something else, or only some of them ever come there.</summary>
    const float Most = 0.8f;

    /// <summary>What stands in a list for nothing, for everything, or for its length.</summary>
    static readonly string[] _nothing = ["None", "Invalid", "Max", "Count", "End", "All"];

    public IEnumerable<string> Faults() =>
        from type in typeof(MadeTextCheck).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        from made in MadeIn(method)
        let words = Enum.GetNames(made.Words).Except(_nothing, StringComparer.OrdinalIgnoreCase).ToList()
        let missing = words.FindAll(word => !StringTable.Instance.IsExist($"{made.Before}{word}{made.After}", StringTable.DefaultLanguage))
        where missing.Count > 0 && missing.Count <= (1 - Most) * words.Count
        from word in missing
        select $"en_USTable: {type.Name}.{method.Name} may ask for '{made.Before}{word}{made.After}'";

    /// <summary>Texts of a method that begin like an id and go on with a word of a list.</summary>
    static IEnumerable<(string Before, Type Words, string After)> MadeIn(MethodInfo method)
    {
        var (before, after, words) = ("", "", (Type?)null);
        foreach (var (code, operand) in CompiledCode.StepsOf(method.GetMethodBody()?.GetILAsByteArray() ?? []))
        {
            if (code == OpCodes.Ldstr)
            {
                var text = method.Module.ResolveString(operand);
                if (words != null)
                    after += text;
                else
                    before = text;
            }
            else if (before.IndexOf('_', StringComparison.Ordinal) > 0 && (code == OpCodes.Call || code == OpCodes.Callvirt) && Called(method, operand) is { } called
                && called.DeclaringType == typeof(DefaultInterpolatedStringHandler))
            {
                if (called.Name == nameof(DefaultInterpolatedStringHandler.AppendFormatted))
                    words = words == null && called.IsGenericMethod && called.GetGenericArguments()[0] is { IsEnum: true } list ? list : typeof(void);
                else if (called.Name == nameof(DefaultInterpolatedStringHandler.ToStringAndClear))
                {
                    if (words is { IsEnum: true })
                        yield return (before, words, after);
                    (before, after, words) = ("", "", null);
                }
            }
        }
    }

    static MethodBase? Called(MethodInfo method, int token)
    {
        var (ofType, own) = (method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null, method.IsGenericMethod ? method.GetGenericArguments() : null);
        return method.Module.ResolveMethod(token, ofType, own);
    }
}

namespace Rules.Wire;

/// <summary>
/// What one side may say to the other: the paths of requests, all values, and the records with their members. Who lacks some of it fails at odd
/// places, long after the login.
/// </summary>
public static class Dialect
{
    /// <summary>The same for all versions that understand each other whole. It follows from the code, so nobody has to count versions.</summary>
    public static string Print { get; } = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', Words().Order(StringComparer.Ordinal)))))[..16];

    static IEnumerable<string> Words()
    {
        foreach (var type in typeof(Dialect).Assembly.GetTypes())
        {
            if (type.IsEnum)
                foreach (var value in type.GetFields(BindingFlags.Public | BindingFlags.Static))
                    yield return string.Create(CultureInfo.InvariantCulture, $"{type} {value.Name} {value.GetRawConstantValue()}");
            else if (type.FullName!.StartsWith(typeof(ZRServiceAddress).FullName!, StringComparison.Ordinal))
                foreach (var path in type.GetFields(BindingFlags.Public | BindingFlags.Static).Where(field => field.IsLiteral))
                    yield return $"{path.GetRawConstantValue()}";
            else
                foreach (var member in type.GetMembers(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).Where(member => member.IsDefined(typeof(JsonAttrib))))
                    yield return $"{type} {member}";
        }
    }
}

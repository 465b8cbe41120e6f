namespace Rules;

/// <summary>Names this assembly, for those who look for its types.</summary>
public static class RulesAssembly
{
}

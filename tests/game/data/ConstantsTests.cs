using System.Reflection;
using Engine.Tests;

namespace Game.Tests.Data;

public sealed class ConstantsTests
{
    /// <summary>Their tables call them otherwise.</summary>
    static readonly Dictionary<string, string> _otherNames = new() { ["ChallengMatchRequireAp"] = "ChallengeMatchRequireAp", ["TagMatchRankingResetTerm"] = "BattleLaboratoryRankingResetTerm" };

    /// <summary>Many stand in one row of the table after another and have one value today.</summary>
    [Test]
    public void EachReadsTheConstantOfItsName()
    {
        using var loop = new TestLoop();
        var all = Enum.GetValues<ConstantsType>().Distinct().ToDictionary(type => Plain($"{type}"));
        foreach (var type in all.Values)
            ConstantTable.Items[type] = (int)type + 1;
        var wrong = typeof(Constants).GetProperties(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly)
            .Where(one => one.PropertyType.IsPrimitive && all.TryGetValue(Plain(_otherNames.GetValueOrDefault(one.Name, one.Name)), out var type)
                && Convert.ToInt32(one.GetValue(Constants.instance), CultureInfo.InvariantCulture) != (int)type + 1)
            .Select(one => one.Name).ToArray();
        ConstantTable.Items.Clear();
        Assert.That(wrong, Is.Empty);

        static string Plain(string name) => name.Replace("_", "").ToUpperInvariant();
    }
}

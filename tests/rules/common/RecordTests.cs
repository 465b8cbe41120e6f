/*
 * Finds record classes by reflection and tests that their members are independent, so a new record
 * is covered without being listed. Records picks the classes, MembersOf their JSON members, and
 * Something makes the values to write. A member whose type gets null from Something is left out.
 */
using System.Reflection;

namespace Rules.Tests.Common;

/// <summary>What holds for all records that travel or are kept, whoever wrote them.</summary>
public sealed class RecordTests
{
    /// <summary>
    /// The constructor without arguments is needed because the test creates each record itself.
    /// </summary>
    static IEnumerable<Type> Records => typeof(JsonAttrib).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false }
        && type.GetConstructor(Type.EmptyTypes) != null && MembersOf(type).Any());

    /// <summary>Two that share a place would forget each other, as the counts of two missions.</summary>
    [Test]
    public void EachMemberKeepsWhatItWasGiven() => Assert.That(
        from type in Records
        from member in MembersOf(type)
        where member.PropertyType != typeof(string)
        let record = Activator.CreateInstance(type)!
        let before = MembersOf(type).ToDictionary(one => one, one => one.GetValue(record))
        let value = Something(member.PropertyType, 7)
        where Set(record, member, value)
        from other in MembersOf(type)
        where !Equals(other.GetValue(record), other == member ? value : before[other])
        select $"{type.Name}.{member.Name} sets {other.Name}", Is.Empty);

    [TestCase(typeof(RewardItem))]
    [TestCase(typeof(GameItemReward))]
    public void ACopyHasAllThatTheFirstHas(Type type)
    {
        var first = Activator.CreateInstance(type)!;
        // Numbers start at 1, since 0 is the default, and differ between members, so a constructor
        // that skips or swaps numbers shows in the JSON.
        foreach (var (number, member) in MembersOf(type).Index())
            member.SetValue(first, Something(member.PropertyType, number + 1));
        Assert.That(JsonMapper.ToJson(Activator.CreateInstance(type, first)!), Is.EqualTo(JsonMapper.ToJson(first)));
    }

    /// <summary>Plain ones.</summary>
    static IEnumerable<PropertyInfo> MembersOf(Type type) => type.GetProperties().Where(member => member is { CanWrite: true, SetMethod.IsPublic: true }
        && member.IsDefined(typeof(JsonAttrib)) && Something(member.PropertyType, 1) != null);

    /// <summary>
    /// Returns true so that a query can write in a where clause, after the old values are read and
    /// before the members are compared.
    /// </summary>
    static bool Set(object record, PropertyInfo member, object? value)
    {
        member.SetValue(record, value);
        return true;
    }

    /// <summary>
    /// For a date the number is the day, so it must stay within 1 to 31.
    /// </summary>
    static object? Something(Type type, int number) => type == typeof(string) ? $"{number}" : type == typeof(DateTime) ? new DateTime(2026, 1, number)
        : type == typeof(bool) ? true : type.IsPrimitive && type != typeof(char) ? Convert.ChangeType(number, type) : null;
}

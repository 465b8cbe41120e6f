/*
 * Tests that a profile counts as whole with an empty list, but not with a null in it.
 */
using System.Collections;
using System.Reflection;

namespace Rules.Tests.Fight;

public sealed class MatchUserProfileTests
{
    /// <summary>
    /// Picks up new generic properties by itself; each must be an IList with a constructor without
    /// arguments.
    /// </summary>
    static IEnumerable<PropertyInfo> Lists => typeof(MatchUserProfile).GetProperties().Where(one => one.PropertyType.IsGenericType);

    /// <summary>The ring can make no boxer of it.</summary>
    [TestCaseSource(nameof(Lists))]
    public void AnEmptyPlaceInAnyListIsFound(PropertyInfo list)
    {
        var (profile, things) = (new MatchUserProfile(), (IList)Activator.CreateInstance(list.PropertyType)!);
        list.SetValue(profile, things);
        Assert.That(profile.IsWhole, Is.True);

        things.Add(null);
        Assert.That(profile.IsWhole, Is.False);
    }
}

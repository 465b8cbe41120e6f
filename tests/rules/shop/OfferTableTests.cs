using System.Reflection;

namespace Rules.Tests;

[NonParallelizable]
public sealed class OfferTableTests
{
    [TearDown]
    public void Release() => CRMProductTable.Instance.Release();

    /// <summary>An offer with another value in each field, so that none can stand for another.</summary>
    [Test]
    public void AnOfferArrivesAsItStandsInTheTable()
    {
        var sent = new CRMProductData { productID = 7 };
        var fields = typeof(CRMProductData).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(field => field.Name != nameof(CRMProductData.ActivePopup)).ToArray();
        foreach (var (number, field) in fields.Index())
            field.SetValue(sent, field.FieldType switch
            {
                var type when type == typeof(string) => field.Name is nameof(CRMProductData.StartTimestring) or nameof(CRMProductData.EndTimestring) ? $"2026-01-{number:00} 00:00:00" : field.Name,
                var type when type == typeof(bool) => true,
                { IsEnum: true } type => Enum.GetValues(type).GetValue(1),
                var type when type == typeof(List<int>) => new List<int> { number, 2 * number },
                _ => number,
            });

        CRMProductTable.Instance.UpdateTable([new(sent)]);
        var told = CRMProductTable.Instance.GetCRMData(7)!;
        Assert.That(fields.Select(field => (field.Name, field.GetValue(told))), Is.EqualTo(fields.Select(field => (field.Name, field.GetValue(sent)))));
    }
}

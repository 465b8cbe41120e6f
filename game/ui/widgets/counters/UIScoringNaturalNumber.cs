namespace Velmora.UI;

/// <summary>Counts whole numbers. Great ones can be shortened to millions and billions.</summary>
public sealed class UIScoringNaturalNumber : UIScoringBase<long>
{
    public const int MILLION_CAP = 1_000_000, BILLION_CAP = 1_000_000_000;

    /// <summary>Shows 1,200,000 as 1M.</summary>
    public bool isSubstitution;

    protected override long CalcValue(long from, long to, float t) => from + (long)((to - from) * (double)t);

    protected override string ConvertValueToString() => isSubstitution switch
    {
        true when valueCurrent >= BILLION_CAP => Short(BILLION_CAP, "B"),
        true when valueCurrent >= MILLION_CAP => Short(MILLION_CAP, "M"),
        _ => base.ConvertValueToString(),
    };

    string Short(long unit, string letter) => (valueCurrent / unit).ToString(formatString, CultureInfo.CurrentCulture) + letter;
}
